using Engine;

namespace Game;

// No more videos. With true the battle waits until the tip closes, whoever hides it.
public sealed class HightMonthCardTip : ScreenCycle, IMonthCardHost
{
    public List<UIMonthCardItem> cardItemList;

    public string Scene => "CardTip";

    protected override void OnSetParams(Params param)
    {
        InitCard();
        if (param.GetBool())
            Halts.Instance.Begin(this);
        Analytics.DoStatistics_WindowShow("HightMonthCardTip");
    }

    public void InitCard()
    {
        foreach (var item in cardItemList)
            item.InitData(this);
    }

    public void BuySuccess() => Object.Hide();

    protected override void Disabled() => Halts.Instance.End(this);
}
