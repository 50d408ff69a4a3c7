using Engine;
using Tables;

namespace Game;

// A card that pays diamonds every day and gives privileges while it lasts.
public sealed class UIMonthCardItem : Component
{
    const int HighCard = 204,
        WeekCard = 208;
    const int InactiveText = 1017009;

    public int payId = 203,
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
        hintText,
        priceText;

    [NonSerialized]
    List<UICardPrivilegeItem>? itemList;

    [NonSerialized]
    IMonthCardHost? host;

    [NonSerialized]
    readonly Claim claim = new();

    ShopDataMgr.MonthCardRecord record => Shop.GetMonthCardRecord(payId);
    bool IsWeekCard => payId == WeekCard;

    // The high card includes the week card.
    bool IsIncluded => IsWeekCard && Shop.GetMonthCardRecord(HighCard).isBuyMonthCard;

    protected override void Enabled() => Hear(Shop.OnMonthCardChangeAction, InitData);

    public void InitData(IMonthCardHost host)
    {
        this.host = host;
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
            buyAwardItem.InitData(new() { itemId = pay.awardList[0].itemId, number = pay.awardList[0].number });
        dailyAwardItem.InitData(new() { itemId = Item.Diamonds, number = row.diamondAward });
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
        var days = card.isBuyMonthCard ? card.dayCardNum : Shop.GetMonthCardRecord(HighCard).dayCardNum;
        hintText.Text = isActive ? Texts.Format(Words.DaysLeft, days) : Texts.Lookup(InactiveText);
    }

    // The diamonds fly; no tip tells of them.
    public void Btn_OnBuyClick()
    {
        if (!record.isBuyMonthCard && !IsIncluded)
            Offers.Buy(
                payId,
                "MounthCardBuy",
                items =>
                {
                    Shop.BuyMonthCard(payId);
                    Analytics.DoStatistics_MonthCardActive(index.ToString(), host?.Scene ?? "");
                    if (items.Count > 0)
                        Overlay.CreateCurrencyEffect(Item.Diamonds, buyBtnGo);
                    host?.BuySuccess();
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

// The panel, shop or tip in which cards are shown.
public interface IMonthCardHost
{
    string Scene { get; }
    void BuySuccess() { }
}
