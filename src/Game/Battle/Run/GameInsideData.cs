using Engine;
using Tables;

namespace Game;

/// <summary>The run that is being fought, or else the last one: its stage, its counters and what it has won.</summary>
public sealed partial class GameInsideData : SceneSingle<GameInsideData>
{
    const int PropButtons = 3;

    int gameGold,
        killEnemyNumber,
        rougeSelectTimes,
        rougeAllowRandomTimes,
        rougeOptionsNumber,
        curChapterId,
        curBoxStageChestNum;
    Enums.StageType curStageType;
    bool isAddSpeed;
    List<bool> insidePropList = [.. new bool[PropButtons]];
    List<ObjectArray.Prop<int, int, string>> skillList = [];

    /// <summary>The HUD and the dialogs of the battle. <see cref="BattleScene.Build"/> sets them.</summary>
    internal IBattleScreens screens = null!;

    /// <summary>
    /// The lines of this stage's stories that are still untold, by the moment at which they are told.
    /// </summary>
    public Dictionary<Enums.StoryType, List<StoryInfo>> storyDic = [];

    /// <summary>Tells the run's new total of gold.</summary>
    public readonly Signal<int> OnAddGameGoldEvent = new();

    /// <summary>Tells the run's new total of kills.</summary>
    public readonly Signal<int> OnAddKillEnemyNumber = new();

    /// <summary>Tells the share of the bosses' HP that is left.</summary>
    public readonly Signal<float> OnBossFillAmountEvent = new();

    /// <summary>Tells the <see cref="PetPerk"/> that has just worked.</summary>
    public readonly Signal<int> OnSkillReleaseClickAction = new();

    /// <summary>The loot that was picked up in this run.</summary>
    public List<PropItem> propList = [];

    /// <summary>The items of the chests that a box stage can pay, in their order.</summary>
    public List<int> boxMaybeList = [];

    /// <summary>The HP taken from enemies, by weapon id.</summary>
    public Dictionary<int, int> damageDic = [];

    /// <summary>The snapshot that was written or resumed last.</summary>
    public PlayerInsideData dataStr = new();

    int lastBoxId; // the chest that the last boss left, or 0

    /// <summary>Gold picked up in this run.</summary>
    public int GameGold => gameGold;

    /// <summary>Enemies killed in this run.</summary>
    public int KillEnemyNumber => killEnemyNumber;

    /// <summary>How often the choice of upgrades has been shown.</summary>
    public int RougeSelectTimes
    {
        get => rougeSelectTimes;
        set => rougeSelectTimes = value;
    }

    /// <summary>Free re-rolls that are left.</summary>
    public int RougeAllowRandomTimes
    {
        get => rougeAllowRandomTimes;
        set => rougeAllowRandomTimes = value;
    }

    /// <summary>How often the choice of upgrades has been asked for; the first time tells a story.</summary>
    public int RougeOptionsNumber
    {
        get => rougeOptionsNumber;
        set => rougeOptionsNumber = value;
    }

    /// <summary>A switch of the test panel: the re-roll stays offered without free re-rolls.</summary>
    public bool IsKeepRefreshRouge { get; set; }

    /// <summary>The run's stage id, in the table of its stage type.</summary>
    public int GetCurChapterId => curChapterId;

    /// <summary>The run's mode: a normal stage, a challenge, a box stage or the daily challenge.</summary>
    public Enums.StageType GetCurStageType => curStageType;

    /// <summary>Whether the speed button is unlocked for this run.</summary>
    public bool GetIsAddSpeed
    {
        get => isAddSpeed;
        set => isAddSpeed = value;
    }

    /// <summary>For each of the HUD's three item buttons, whether it has been used.</summary>
    public IReadOnlyList<bool> GetInsidePropList => insidePropList;

    /// <summary>Whether the run is fought with a piece of gear on trial.</summary>
    public bool IsInsideTryEquipment { get; set; }

    /// <summary>Every pick of the run: the hero's level, the run's second and the option's id.</summary>
    public List<ObjectArray.Prop<int, int, string>> InsideSkillList => skillList;

    /// <summary>Chests earned in a box stage.</summary>
    public int CurBoxStageChestNum => curBoxStageChestNum;

    /// <summary>Whether the run is one of a stage's three challenges. The daily challenge is none of them.</summary>
    public bool IsChallenge =>
        curStageType
            is Enums.StageType.Challenge_One
                or Enums.StageType.Challenge_Two
                or Enums.StageType.Challenge_Three;

    /// <summary>Adds gold to the run and tells the HUD.</summary>
    public void AddGameGold(int num)
    {
        gameGold += num;
        OnAddGameGoldEvent.Raise(gameGold);
    }

    /// <summary>Counts one kill and tells the HUD.</summary>
    public void AddKillEnemyNumber()
    {
        killEnemyNumber++;
        OnAddKillEnemyNumber.Raise(killEnemyNumber);
    }

    /// <summary>Adds an item to the run's loot.</summary>
    public void AddPropItem(PropItem item)
    {
        if (propList.Find(held => held.itemId == item.itemId) is { } same)
            same.number += item.number;
        else
            propList.Add(new() { itemId = item.itemId, number = item.number });
    }

    /// <summary>The run's loot: what was picked up, then the chests that were earned.</summary>
    public List<PropItem> GetResultPropList() =>
        [
            .. propList.Select(item => new PropItem { itemId = item.itemId, number = item.number }),
            .. boxMaybeList.Take(curBoxStageChestNum).Select(id => new PropItem { itemId = id, number = 1 }),
        ];

    /// <summary>Adds a chest, by its item id, to those that the box stage can pay.</summary>
    public void AddBoxList(int id) => boxMaybeList.Add(id);

    /// <summary>The item id of the box stage's chest at that place; 0 when there is none.</summary>
    public int GetBoxIdByIndex(int i) => i >= 0 && i < boxMaybeList.Count ? boxMaybeList[i] : 0;

    /// <summary>Earns the next chest of a box stage, if there is one.</summary>
    public void AddBoxStageChest()
    {
        lastBoxId = GetBoxIdByIndex(curBoxStageChestNum);
        if (curBoxStageChestNum < boxMaybeList.Count)
            curBoxStageChestNum++;
    }

    /// <summary>The item of the chest that was earned last; 0 when that boss left none.</summary>
    public int GetNextBoxId() => lastBoxId;

    /// <summary>Earns all chests at once, for the test button.</summary>
    public void FastPassGetBox() => curBoxStageChestNum = boxMaybeList.Count;

    /// <summary>Notes a pick for analytics: the hero's level, the run's second and the option's id.</summary>
    public void AddSkill(int level, int time, string skillId) => skillList.Add(new(level, time, skillId));

    /// <summary>Counts HP that a weapon has taken.</summary>
    public void DamageStatistics(int weaponId, int num) =>
        damageDic[weaponId] = damageDic.GetValueOrDefault(weaponId) + num;

    /// <summary>Marks one of the HUD's item buttons as used.</summary>
    public void UseInsidePropBuyId(int id)
    {
        if (id is >= 0 and < PropButtons)
            insidePropList[id] = true;
    }

    /// <summary>Shows the story of that kind if the stage has one that is still untold. True if it did.</summary>
    public bool CheckStroy(Enums.StoryType type)
    {
        if (!storyDic.TryGetValue(type, out var story) || Hero.IsDie || !GameState.IsPlaying)
            return false;
        screens.ShowStory(story);
        return true;
    }
}
