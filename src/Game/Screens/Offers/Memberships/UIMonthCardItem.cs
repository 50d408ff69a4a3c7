using Engine;
using Tables;

namespace Game;

/// <summary>A card that pays diamonds every day and gives privileges while it lasts.</summary>
public sealed class UIMonthCardItem : Component
{
    const int InactiveText = 1017009;

    public int payId = FixedPayIds.MonthCard,
        index = 1;
    public Element groupTrans,
        dailyGo,
        buyBtnGo,
        getAwardBtnGo,
        purchasedGo;
    public UICardPrivilegeItem itemGo;
    public UIAwardItem buyAwardItem,
        dailyAwardItem;
    public Label nameText,
        dailyText,
        hintText,
        priceText;

    [NonSerialized]
    List<UICardPrivilegeItem>? itemList;

    [NonSerialized]
    HightMonthCardTip? hmCardTip;

    [NonSerialized]
    UIHighMonthCard? highCardShop;

    [NonSerialized]
    string sceneStr = ""; // where the card is shown, for the reports

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    ShopDataMgr.MonthCardRecord record => Shop.GetMonthCardRecord(payId);
    bool IsWeekCard => payId == FixedPayIds.WeekCard;

    bool IsIncluded => Shop.IsIncludedCard(payId);

    protected override void Enabled() => Hear(Shop.OnMonthCardChangeAction, InitData);

    /// <summary>Shows the card on the page of all cards.</summary>
    public void InitData(UIMonthCardPanel monthCardPanel) => InitIn("CardPanel");

    /// <summary>Shows the card in its tip, which closes after a purchase.</summary>
    public void InitData(HightMonthCardTip tip)
    {
        hmCardTip = tip;
        InitIn("CardTip");
    }

    /// <summary>Shows the card in the shop.</summary>
    public void InitData(UIHighMonthCard shop)
    {
        highCardShop = shop;
        InitIn("Shop");
    }

    void InitIn(string scene)
    {
        sceneStr = scene;
        InitData();
    }

    public void InitData()
    {
        var row = Config._monthConfig.GetInfo(index)!;
        var pay = Config._payConfig.GetInfo(payId)!;
        itemList ??= CellList.Copies(itemGo, groupTrans, row.awardList.Count);
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].InitData(row.awardList[i].itemId, row.awardList[i].number);
        nameText.TextId = row.nameLanguageId;
        if (pay.awardList.Count > 0)
            buyAwardItem.InitData(pay.awardList[0].Prop());
        dailyAwardItem.InitDataShow(Item.Diamonds);
        dailyText.Text = $"x{row.diamondAward}";
        dailyGo.Shown = !IsWeekCard;
        priceText.Text = Offers.Price(payId);
        RefresBtnAtive();
    }

    public void RefresBtnAtive()
    {
        var card = record;
        var isActive = card.isBuyMonthCard || IsIncluded;
        buyBtnGo.Shown = !isActive;
        getAwardBtnGo.Shown = !IsWeekCard && isActive && !card.isGetTodayMonthCardAward;
        purchasedGo.Shown = isActive && !getAwardBtnGo.Shown;
        var days = card.isBuyMonthCard
            ? card.dayCardNum
            : Shop.GetMonthCardRecord(FixedPayIds.HighMonthCard).dayCardNum;
        hintText.Text = isActive ? Texts.Format(Words.DaysLeft, days) : Texts.Lookup(InactiveText);
    }

    // The diamonds fly to their counter in place of an award tip.
    public void Btn_OnBuyClick()
    {
        if (!record.isBuyMonthCard && !IsIncluded)
            Offers.Buy(
                payId,
                "MounthCardBuy",
                items =>
                {
                    Shop.BuyMonthCard(payId);
                    Analytics.DoStatistics_MonthCardActive(index.ToString(), sceneStr);
                    if (items.Count > 0)
                        Overlay.CreateCurrencyEffect(Item.Diamonds, buyBtnGo);
                    hmCardTip?.Btn_OnCloseClick();
                    highCardShop?.BuySuccess();
                }
            );
    }

    public void Btn_OnGetClick()
    {
        if (record is { isBuyMonthCard: true, isGetTodayMonthCardAward: false } && !IsWeekCard)
            claim.Send(
                (host, reply) => Send.GetMothlyCardAward(host, reply, index),
                "MounthCardGet",
                _ =>
                {
                    Shop.GetMonthCardAward(payId);
                    if (IsActive)
                        Overlay.CreateCurrencyEffect(Item.Diamonds, getAwardBtnGo);
                }
            );
    }
}
