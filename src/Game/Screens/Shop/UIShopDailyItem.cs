using Engine;
using Tables;

namespace Game;

// One of the day's goods. The first is for nothing, then for a few videos.
public sealed class UIShopDailyItem : Component
{
    const int Free = 1,
        Video = 2,
        ForDiamonds = 3,
        ForGold = 4;

    public int positionId = 1;
    public Label nameText,
        numberText,
        discountText,
        priceText;
    public Picture iconBgImage,
        iconImage,
        bodyImage,
        priceIconImage;
    public Element qualityImage,
        hintGo,
        discountGo,
        priceGo,
        overGo,
        adGo,
        freeGo;
    public CountdownText adText;

    [NonSerialized]
    readonly Claim claim = new();

    static int adTimes => Config.GetCommonParam().adDiamondsNum;

    protected override void Enabled()
    {
        Refresh();
        if (positionId == 1)
            Analytics.DoStatistics_ADShow("ShopDaily", "ShopDaily");
    }

    public void Refresh()
    {
        if (Shop.GetGoodsItem(positionId) is not { } goods || ShopSteps.Item(goods.itemId) is not { } item)
            return;
        var (isFirst, isLeft) = (positionId == 1, goods.dailyBuyTimes > 0);
        nameText.TextId = item.nameId;
        iconBgImage.Sprite = item.loadSpName;
        iconImage.Sprite = item.iconName;
        numberText.Text = $"x {Common.ConvertIntToString(goods.awardNum)}";
        discountText.Text = ShopSteps.Discount(goods.discount);
        priceText.Text = $"x{Common.ConvertIntToString(goods.payNum)}";
        if (PayType(goods) is > 0 and var payType)
            priceIconImage.Sprite = Config._itemConfig.IconOf(payType);

        overGo.Shown = !isLeft;
        adText.Set(goods.payCd, Reload);
        hintGo.Shown = isFirst && isLeft && goods.payCd <= 0;
        adGo.Shown = isFirst && isLeft && goods.dailyBuyTimes <= adTimes;
        freeGo.Shown = isFirst && goods.dailyBuyTimes == adTimes + 1;
        discountGo.Shown = !isFirst && goods.discount < 10;
        priceGo.Shown = !isFirst && isLeft;
        qualityImage.Shown = ItemConfig.IsEquipment(goods.itemId);
        if (qualityImage.Shown)
            ShowEquipment(goods.itemId);
    }

    void ShowEquipment(int equipmentId)
    {
        if (Config._equipmentConfig.GetInfo(equipmentId) is not { } piece)
            return;
        bodyImage.Sprite = SpriteResoursControl.Instance.GetEquipmentBodySprite(piece.type);
        qualityImage.Skin = SpriteResoursControl.Instance.GetEquipmentBodySprite_Parent(piece.quality);
        numberText.Text = "";
    }

    static int PayType(ShopDataMgr.GoodsItemData goods) => Config._shopDailyConfig.GetInfo(goods.index)?.payType ?? 0;

    public void Btn_OnBuyClick()
    {
        if (Shop.GetGoodsItem(positionId) is not { dailyBuyTimes: > 0 } goods)
            return;
        if (goods.itemId == Item.Diamonds)
        {
            if (goods.dailyBuyTimes == adTimes + 1)
                CallBack(Free);
            else if (goods.payCd <= 0)
                Host.ShowAd(AdLocation.ShopDaily, () => CallBack(Video));
            else
                Overlay.ShowCommonTipsEffect(Words.CoolingDown);
        }
        else if (
            goods.itemId is >= Item.FirstBlueprint and <= Item.LastBlueprint
            || ItemConfig.IsEquipment(goods.itemId)
        )
        {
            if (PayType(goods) == Item.Diamonds && Wallet.HasDiamonds(goods.payNum))
                CallBack(ForDiamonds);
            else if (PayType(goods) == Item.Gold)
            {
                if (Currencies.GetCurrencyByType(Enums.CurrencyType.Gold) >= goods.payNum)
                    CallBack(ForGold);
                else
                    Overlay.ShowCommonTipsEffect(Words.TooLittleGold);
            }
        }
    }

    public void CallBack(int buyType)
    {
        if (claim.IsRunning || Shop.GetGoodsItem(positionId) is not { } goods)
            return;
        Analytics.DoStatistics_StoreBuy(
            "ShopDaily",
            $"Daily{positionId}",
            goods.awardNum,
            buyType.ToString(),
            goods.payNum
        );
        claim.Send(
            (host, cb) => Send.BuyDailyGoods(host, cb, goods.index),
            $"ShopDaily{buyType}",
            gains =>
            {
                if (buyType == ForGold)
                    Currencies.SpendCurrency(Enums.CurrencyType.Gold, goods.payNum, "ShopDailyPayGold");
                if (buyType == ForDiamonds)
                    Currencies.SpendCurrency(Enums.CurrencyType.Diamond, goods.payNum, "ShopDailyPayDiamond");
                if (IsActive)
                    Offers.ShowAward(gains);
                Reload();
            }
        );
    }

    // The clock here only shows the time; whether the next one is ready the server knows.
    void Reload() =>
        Send.ShopDailyInfoList(
            Host,
            reply =>
            {
                Shop.LoadingDailyData(reply);
                if (IsActive)
                    Refresh();
            }
        );
}
