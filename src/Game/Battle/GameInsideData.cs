using Engine;
using Tables;

namespace Game;

// The run that is being fought, or was the last one: its stage, its counters and what was won.
public sealed partial class GameInsideData : SceneSingle<GameInsideData>
{
    public int gameGold, killEnemyNumber;
    public int rougeSelectTimes;                             // upgrade choices shown
    public int rougeAllowRandomTimes;                        // free re-rolls left
    public bool IsKeepRefreshRouge;                          // a switch of the test panel
    public Dictionary<Enums.StoryType, List<StoryInfo>> storyDic = [];
    public int rougeOptionsNumber;
    public int curChapterId;                                 // the stage, in any of the three tables
    public Enums.StageType curStageType;
    public bool isAddSpeed;
    public List<bool> insidePropList = [false, false, false];
    public bool IsInsideTryEquipment;

    public Action<int>? OnAddGameGoldEvent, OnAddKillEnemyNumber;        // the new totals
    public Action<float>? OnBossFillAmountEvent;                         // share of the bosses' HP that is left
    public Action<int>? OnSkillReleaseClickAction;                       // a pet's skill or a weapon's perk has fired

    public List<PropItem> propList = [];
    public List<int> boxMaybeList = [];
    public int curBoxStageChestNum;
    public List<(int level, int time, string id)> skillList = [];        // every pick of the run
    public Dictionary<int, int> damageDic = [];                          // by weapon
    public PlayerInsideData dataStr = new();

    public int GameGold { get => gameGold; set => gameGold = value; }
    public int KillEnemyNumber { get => killEnemyNumber; set => killEnemyNumber = value; }
    public int RougeSelectTimes { get => rougeSelectTimes; set => rougeSelectTimes = value; }
    public int RougeAllowRandomTimes { get => rougeAllowRandomTimes; set => rougeAllowRandomTimes = value; }
    public int RougeOptionsNumber { get => rougeOptionsNumber; set => rougeOptionsNumber = value; }
    public int CurBoxStageChestNum { get => curBoxStageChestNum; set => curBoxStageChestNum = value; }
    public int GetCurChapterId => curChapterId;
    public Enums.StageType GetCurStageType => curStageType;
    public bool GetIsAddSpeed => isAddSpeed;
    public List<bool> GetInsidePropList => insidePropList;
    public List<(int level, int time, string id)> InsideSkillList => skillList;

    public void InitData(int chapterId, Enums.StageType type) { }
    public void ClearScene() { }
    public void EnqueueEvent(Action action) { }
    public bool DequeueEvent() => false;
    public bool CheckStroy(Enums.StoryType type) => false;

    public void RecordGameInsideData() { }
    public void ParseGameInsideData() { }
    public void ClearGameInsideData() { }
    public void ChangePlayerLifeState(bool isDie) { }

    public void AddGameGold(int num) { }
    public void AddKillEnemyNumber() { }
    public void AddPropItem(PropItem item) { }
    public List<PropItem> GetResultPropList() => [];
    public void AddBoxList(int id) => boxMaybeList.Add(id);
    public int GetBoxIdByIndex(int i) => i < boxMaybeList.Count ? boxMaybeList[i] : 0;
    public void AddBoxStageChest() { }
    public int GetNextBoxId() => 0;
    public void FastPassGetBox() => curBoxStageChestNum = boxMaybeList.Count;
    public void AddSkill(int level, int time, string skillId) => skillList.Add((level, time, skillId));
    public void DamageStatistics(int weaponId, int num) { }
    public void UseInsidePropBuyId(int id) { }
}
