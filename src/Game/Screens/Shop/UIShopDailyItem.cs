/*
 * Shows one slot of the daily shop and sells what lies in it. Refresh redraws the cell from the
 * goods that Shop holds for positionId, both on opening and whenever the daily list changes. A
 * press goes through Btn_OnBuyClick to TakeForNothing or Buy, which pick a way to pay, and both
 * end in CallBack, where the purchase is sent and the local balance lowered. The cell keeps no
 * copy of the goods: each step looks them up again, so a reloaded list takes effect at once.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>One of the day's goods. The first slot is free once, and then for a few videos.</summary>
public sealed class UIShopDailyItem : Component
{
    // How goods are paid for, as analytics is told.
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

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>
    /// Splits the first slot's remaining count into one free take and the videos after it. With a
    /// value of 3, a count of 4 is the free take, 3 to 1 are videos, and 0 is sold out.
    /// </summary>
    static int adTimes => Settings.adDiamondsNum;

    protected override void Enabled()
    {
        Hear(Shop.OnDailyGoodsAction, Refresh);
        Refresh();
        if (positionId == DailyShopRules.FreeSlot)
            Analytics.DoStatistics_ADShow("ShopDaily", "ShopDaily");
    }

    public void Refresh()
    {
        // Without goods for this slot, as before the list has loaded, the cell stays as it is
        // until OnDailyGoodsAction calls again.
        if (Shop.GetGoodsItem(positionId) is not { } goods)
            return;
        var isFirst = positionId == DailyShopRules.FreeSlot;
        var isLeft = goods.dailyBuyTimes > 0;
        nameText.TextId = ShopSteps.NameOf(goods.itemId);
        ShopSteps.ShowItem(goods.itemId, iconImage, iconBgImage);
        numberText.Text = $"x {Common.ConvertIntToString(goods.awardNum)}";
        discountText.Text = ShopSteps.Discount(goods.discount);
        priceText.Text = $"x{Common.ConvertIntToString(goods.payNum)}";
        // Goods without a row in the daily table give 0 here, and the icon then keeps its last
        // picture.
        if (PayType(goods) is > 0 and var payType)
            priceIconImage.Sprite = Config._itemConfig.IconOf(payType);

        overGo.Shown = !isLeft;
        UpdateCountDownTime(goods);
        // The hint marks what can be had right now: the free take, or a video whose wait has run
        // out.
        hintGo.Shown = isFirst && isLeft && goods.payCd <= 0;
        adGo.Shown = isFirst && isLeft && goods.dailyBuyTimes <= adTimes;
        freeGo.Shown = isFirst && goods.dailyBuyTimes == adTimes + 1;
        discountGo.Shown = !isFirst && goods.discount < Tenths.FullPrice;
        priceGo.Shown = !isFirst && isLeft;
        qualityImage.Shown = ItemConfig.IsEquipment(goods.itemId);
        // Has to come after numberText is set above, because ShowEquipment blanks the amount for a
        // piece of equipment.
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
        // Nothing happens for an empty slot or one with no purchases left, so the methods below
        // may count on at least one.
        if (Shop.GetGoodsItem(positionId) is not { dailyBuyTimes: > 0 } goods)
            return;
        // The item decides the way here, not the slot: diamonds are given for free or for a video,
        // and other goods are paid for.
        if (goods.itemId == Item.Diamonds)
            TakeForNothing(goods);
        else if (ShopDailyInfo.IsForSale(goods.itemId))
            Buy(goods);
    }

    void TakeForNothing(ShopDataMgr.GoodsItemData goods)
    {
        // The free take is tested before the wait, so a running payCd holds up only the videos.
        if (goods.dailyBuyTimes == adTimes + 1)
            CallBack(Free);
        else if (goods.payCd <= 0)
            Host.ShowAd(AdLocation.ShopDaily, () => CallBack(Video));
        else
            Overlay.ShowCommonTipsEffect(Words.CoolingDown);
    }

    void Buy(ShopDataMgr.GoodsItemData goods)
    {
        switch (PayType(goods))
        {
            // The balance is checked before anything is sent. Too little gold fails the guarded
            // case and lands in the plain one below, which shows a tip; too few diamonds match no
            // case, so no purchase is sent.
            case Item.Diamonds when Wallet.HasDiamonds(goods.payNum):
                CallBack(ForDiamonds);
                break;
            case Item.Gold when Currencies.GetCurrencyByType(Enums.CurrencyType.Gold) >= goods.payNum:
                CallBack(ForGold);
                break;
            case Item.Gold:
                Overlay.ShowCommonTipsEffect(Words.TooLittleGold);
                break;
        }
    }

    /// <summary>Sends the purchase and books its price.</summary>
    public void CallBack(int buyType)
    {
        // One claim at a time, so a second press while a reply is pending sends nothing. The goods
        // are looked up again because a video may have run since the press; both callbacks below
        // then use the goods found here.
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
            // A refusal may mean that these were yesterday's goods, so the list is loaded again in any case.
            (host, cb) => Send.BuyDailyGoods(host, cb, goods.index, _ => Reload()),
            $"ShopDaily{buyType}",
            gains =>
            {
                // The balance is lowered only once the gains have arrived. A free take or a video
                // matches neither test and costs nothing.
                if (buyType == ForGold)
                    Currencies.SpendCurrency(Enums.CurrencyType.Gold, goods.payNum, "ShopDailyPayGold");
                if (buyType == ForDiamonds)
                    Currencies.SpendCurrency(Enums.CurrencyType.Diamond, goods.payNum, "ShopDailyPayDiamond");
                // The cell may have been closed before the reply came. The price is booked all the
                // same, and only the award window is left out.
                if (IsActive)
                    Offers.ShowAward(gains);
            }
        );
    }

    // The clock only shows the wait. Whether it is over is the server's to say, so it is asked then.
    void UpdateCountDownTime(ShopDataMgr.GoodsItemData goods) => adText.Set(goods.payCd, Reload);

    static void Reload() => Send.ShopDailyInfoList(Host, Shop.LoadingDailyData);
}
