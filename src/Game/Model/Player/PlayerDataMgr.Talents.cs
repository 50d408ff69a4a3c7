using Engine;
using Tables;

namespace Game;

// Talents: the ordinary line and the main line.
public partial class PlayerDataMgr
{
    const int FirstTalent = 1001,
        FirstMainTalent = 2001;

    public List<int> talentList { get; private set; } = []; // owned

    public readonly Signal OnRefrushTalentRedPoint = new();

    static bool IsOrdinary(int talentId) => talentId is >= FirstTalent and <= 1999;

    static bool IsMain(int talentId) => talentId >= FirstMainTalent;

    // Once it is paid for.
    public void AddTalent(int talentId)
    {
        if (talentList.Contains(talentId))
            return;
        talentList.Add(talentId);
        SaveData();
        PowerAndHpTAStatistics();
        Analytics.SetSuperProperties();
        Report("total_talent", GetTotalTalentNumber());
        Report("total_senior_talent", GetHeighTalentNumber());
        OnRefrushTalentRedPoint.Raise();
        RefreshRedPoints();
    }

    // For the test panel.
    public void UnlockedAllMainTalent() =>
        talentList.AddRange(talentConfig.GetAllMainTalentList().Except(talentList).ToList());

    // Owned, despite the name; 0 stands for no talent before this one.
    public bool IsLockTalent(int talentId) => talentId == 0 || talentList.Contains(talentId);

    public int GetTotalTalentNumber() => talentList.Count;

    public int GetHeighTalentNumber() => talentList.Count(IsMain);

    public int GetMaxViceTalent() => talentList.Where(IsOrdinary).Append(FirstTalent).Max();

    IEnumerable<TalentInfo> OwnedTalents => talentList.Select(id => talentConfig.GetInfo(id)).OfType<TalentInfo>();

    public int GetTanlentAddValue(int type) =>
        OwnedTalents.Where(talent => talent.attributeType == type).Sum(talent => talent.addValue);

    public List<int> GetMainTalentTypeList() =>
        [.. OwnedTalents.Where(talent => IsMain(talent.index)).Select(talent => talent.attributeType)];

    public bool IsCanBeUnLock(int talentId)
    {
        if (talentConfig.GetInfo(talentId) is not { } talent || curRoleLevel < talent.levelLimit)
            return false;
        return talent.itemId switch
        {
            Item.TalentPoints => Currencies.GetCurrencyByType(Enums.CurrencyType.Talent) >= talent.price,
            Item.Gold => Currencies.GetCurrencyByType(Enums.CurrencyType.Gold) >= talent.price,
            _ => false,
        };
    }

    // The next one of either line can be had.
    public bool IsCheckTanlent() =>
        IsCanBeUnLock(talentList.Where(IsOrdinary).Append(FirstTalent - 1).Max() + 1)
        || IsCanBeUnLock(talentList.Where(IsMain).Append(FirstMainTalent - 1).Max() + 1);

    public bool CheckTalentPanelRedPoint() => IsCheckTanlent() || IsCheckSkillCollectRedPoint();
}
