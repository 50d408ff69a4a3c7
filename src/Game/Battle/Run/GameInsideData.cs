using Engine;
using Tables;

namespace Game;

// The run that is being fought, or was the last one: its stage, its counters and what was won.
public sealed partial class GameInsideData : SceneSingle<GameInsideData>
{
    public int gameGold,
        killEnemyNumber;
    public int rougeSelectTimes; // upgrade choices shown
    public int rougeAllowRandomTimes; // free re-rolls left
    public bool IsKeepRefreshRouge; // a switch of the test panel
    public Dictionary<Enums.StoryType, List<StoryInfo>> storyDic = [];
    public int rougeOptionsNumber;
    public int curChapterId; // the stage, in any of the three tables
    public Enums.StageType curStageType;
    public bool isAddSpeed;
    public List<bool> insidePropList = [false, false, false];
    public bool IsInsideTryEquipment;

    public readonly Signal<int> OnAddGameGoldEvent = new();
    public readonly Signal<int> OnAddKillEnemyNumber = new(); // the new totals
    public readonly Signal<float> OnBossFillAmountEvent = new(); // share of the bosses' HP that is left
    public readonly Signal<int> OnSkillReleaseClickAction = new(); // a pet's skill or a weapon's perk has fired

    public List<PropItem> propList = [];
    public List<int> boxMaybeList = [];
    public int curBoxStageChestNum;
    public List<(int level, int time, string id)> skillList = []; // every pick of the run
    public Dictionary<int, int> damageDic = []; // by weapon
    public PlayerInsideData dataStr = new();

    int lastBoxId; // what the last boss left, 0 for nothing

    public bool IsChallenge =>
        curStageType
            is Enums.StageType.Challenge_One
                or Enums.StageType.Challenge_Two
                or Enums.StageType.Challenge_Three;

    public void AddGameGold(int num)
    {
        gameGold += num;
        OnAddGameGoldEvent.Raise(gameGold);
    }

    public void AddKillEnemyNumber()
    {
        killEnemyNumber++;
        OnAddKillEnemyNumber.Raise(killEnemyNumber);
    }

    public void AddPropItem(PropItem item)
    {
        if (propList.Find(held => held.itemId == item.itemId) is { } same)
            same.number += item.number;
        else
            propList.Add(new() { itemId = item.itemId, number = item.number });
    }

    // What was picked up, then the boxes that were won.
    public List<PropItem> GetResultPropList() =>
        [
            .. propList.Select(item => new PropItem { itemId = item.itemId, number = item.number }),
            .. boxMaybeList.Take(curBoxStageChestNum).Select(id => new PropItem { itemId = id, number = 1 }),
        ];

    public void AddBoxList(int id) => boxMaybeList.Add(id);

    public int GetBoxIdByIndex(int i) => i >= 0 && i < boxMaybeList.Count ? boxMaybeList[i] : 0;

    public void AddBoxStageChest()
    {
        lastBoxId = GetBoxIdByIndex(curBoxStageChestNum);
        if (curBoxStageChestNum < boxMaybeList.Count)
            curBoxStageChestNum++;
    }

    public int GetNextBoxId() => lastBoxId;

    public void FastPassGetBox() => curBoxStageChestNum = boxMaybeList.Count;

    public void AddSkill(int level, int time, string skillId) => skillList.Add((level, time, skillId));

    public void DamageStatistics(int weaponId, int num) =>
        damageDic[weaponId] = damageDic.GetValueOrDefault(weaponId) + num;

    public void UseInsidePropBuyId(int id)
    {
        if (id is >= 0 and < 3)
            insidePropList[id] = true;
    }

    // The story's own screen shows it; the battle stands meanwhile.
    public bool CheckStroy(Enums.StoryType type)
    {
        if (!storyDic.TryGetValue(type, out var story) || Hero.isDie || !GameState.IsPlaying)
            return false;
        if (BattleScreens.Instance.ShowStory is not { } show)
            return false;
        show(story);
        return true;
    }
}
