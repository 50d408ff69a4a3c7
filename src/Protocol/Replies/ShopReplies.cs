namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.ShopDailyInfoList"/> with the day's goods.</summary>
/// <param name="refreshSeconds">The seconds until new ones are drawn.</param>
public sealed record ShopDailyInfoListReply(int refreshSeconds, List<DailyOffer> dailyShopList);

/// <summary>One of the day's goods.</summary>
/// <param name="index">Its row in ShopDailyConfig.tsv.</param>
/// <param name="payCd">The seconds until the goods can be had again.</param>
/// <param name="itemDiscount">The price in tenths of the full one.</param>
/// <param name="payCount">How often the goods can still be had today.</param>
public sealed record DailyOffer(
    int index,
    int itemId,
    int itemNum,
    int payCd,
    int itemPrice,
    int itemDiscount,
    int payCount
);

/// <summary>Answers <see cref="ServerCommand.GoldDataList"/>.</summary>
public sealed record GoldDataListReply(List<GoldPack> buyGoldList);

/// <summary>A pack of gold.</summary>
/// <param name="index">Its row in GoldBuyConfig.tsv.</param>
/// <param name="enableBuyCnt">How often the pack can still be had today.</param>
/// <param name="cd">The seconds until the pack can be had again.</param>
/// <param name="state">A <see cref="GoldPackState"/>.</param>
public sealed record GoldPack(int index, int enableBuyCnt, int cd, int state);

/// <summary>Answers <see cref="ServerCommand.DiamondDataList"/>.</summary>
public sealed record DiamondDataListReply(List<DiamondPack> payList);

/// <summary>A pack of diamonds.</summary>
/// <param name="enableDouble">Whether the next purchase brings twice its diamonds.</param>
public sealed record DiamondPack(int payid, bool enableDouble);

/// <summary>Answers <see cref="ServerCommand.GetSecrectShopData"/> with the goods of this visit.</summary>
public sealed record GetSecrectShopDataReply(List<SecretPlace> shopList);

/// <summary>One of the secret shop's goods.</summary>
/// <param name="pos">Its place, from 1.</param>
/// <param name="index">The number by which it is bought.</param>
/// <param name="price">The price in diamonds.</param>
/// <param name="discount">The price in tenths of the full one.</param>
public sealed record SecretPlace(int pos, int index, IdNum item, int price, int discount);
