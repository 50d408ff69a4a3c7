using Engine;
using Tables;

namespace Game;

// Talents: the ordinary line and the main line.
public partial class PlayerDataMgr
{
    public List<int> talentList { get; private set; } = []; // the ids of the talents that are owned

    /// <summary>Raised when a talent was learned or the album has changed.</summary>
    public readonly Signal OnRefrushTalentRedPoint = new();

    static bool IsOrdinary(int talentId) => talentId is >= TalentLine.FirstOrdinary and <= TalentLine.LastOrdinary;

    static bool IsMain(int talentId) => talentId >= TalentLine.FirstMain;

    /// <summary>Books a talent that has been paid for.</summary>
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

    /// <summary>Gives every main talent on this device only, for trying them out.</summary>
    public void UnlockedAllMainTalent() =>
        talentList.AddRange(talentConfig.GetAllMainTalentList().Except(talentList).ToList());

    /// <summary>Whether the talent is owned, despite the name. 0 stands for "no prerequisite" and always is.</summary>
    public bool IsLockTalent(int talentId) => talentId == 0 || talentList.Contains(talentId);

    /// <summary>How many talents of both lines are owned.</summary>
    public int GetTotalTalentNumber() => talentList.Count;

    /// <summary>How many main talents are owned.</summary>
    public int GetHeighTalentNumber() => talentList.Count(IsMain);

    /// <summary>The last owned talent of the ordinary line, or its first if none is owned.</summary>
    public int GetMaxViceTalent() => talentList.Where(IsOrdinary).Append(TalentLine.FirstOrdinary).Max();

    IEnumerable<TalentInfo> OwnedTalents => talentList.Select(id => talentConfig.GetInfo(id)).OfType<TalentInfo>();

    /// <summary>What all owned talents add to this <see cref="Enums.PlayerAttributeType"/>.</summary>
    public int GetTanlentAddValue(int type) =>
        OwnedTalents.Where(talent => talent.attributeType == type).Sum(talent => talent.addValue);

    /// <summary>What the owned main talents do, as numbers of <see cref="TalentPerk"/>.</summary>
    public List<int> GetMainTalentTypeList() =>
        [.. OwnedTalents.Where(talent => IsMain(talent.index)).Select(talent => talent.attributeType)];

    /// <summary>Whether the role level and the balance allow this talent.</summary>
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

    /// <summary>Whether the next talent of either line can be had.</summary>
    public bool IsCheckTanlent() =>
        IsCanBeUnLock(talentList.Where(IsOrdinary).Append(TalentLine.FirstOrdinary - 1).Max() + 1)
        || IsCanBeUnLock(talentList.Where(IsMain).Append(TalentLine.FirstMain - 1).Max() + 1);

    /// <summary>Whether a talent can be learned or a reward of the album claimed.</summary>
    public bool CheckTalentPanelRedPoint() => IsCheckTanlent() || IsCheckSkillCollectRedPoint();
}
