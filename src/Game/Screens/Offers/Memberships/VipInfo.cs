using Protocol;
using Tables;

namespace Game;

/// <summary>One VIP level as its page shows it: the table's row, and how far the player is with it.</summary>
public sealed class VipInfo
{
    /// <summary>The level, as text.</summary>
    public readonly string vipIndex;

    /// <summary>Whether the level is reached.</summary>
    public readonly bool vipType;

    /// <summary>The player's points, and the points that the level needs.</summary>
    public readonly int nowVipEXP,
        allVipExp;

    /// <summary>The privileges, the level's reward and the contents of its pack.</summary>
    public readonly List<VipRewardItem> tqBItemInfo,
        tqjlItem,
        tqItemInfo;

    /// <summary>
    /// The <see cref="ClaimState"/> of the reward and of the pack. A pack is on sale while it is Done.
    /// </summary>
    public readonly int rightRewardType,
        tqTyp;

    /// <summary>The pack's pay id.</summary>
    public readonly int tqlbId;

    /// <summary>The level, from 1.</summary>
    public readonly int level;

    public VipInfo(VIPLevelInfo row, int points, PickedRecordsData? record)
    {
        level = row.f_viplv;
        vipIndex = level.ToString();
        vipType = points >= row.f_exp;
        nowVipEXP = points;
        allVipExp = row.f_exp;
        tqBItemInfo = row.f_privilege.ConvertAll(privilege => new VipRewardItem(privilege.id, privilege.num));
        tqjlItem = row.f_reward.ConvertAll(item => new VipRewardItem(item.id, item.num));
        tqlbId = row.f_gift_id;
        tqItemInfo = Config
            ._payConfig.GetInfo(tqlbId)!
            .awardList.ConvertAll(item => new VipRewardItem(item.itemId, item.number));
        rightRewardType = record?.expPickupStatus ?? ClaimState.Open;
        tqTyp = record?.giftPickupStatus ?? ClaimState.Open;
    }

    /// <summary>The pack's price as it is shown.</summary>
    public string tqBuyPrice => Offers.Price(tqlbId);
}

/// <summary>An item or a privilege of a VIP level, with its amount.</summary>
public sealed record VipRewardItem(int id, int rewardNum);
