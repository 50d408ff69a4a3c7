namespace Game;

/// <summary>
/// Offers the card that skips all videos. Opened with true, it holds the battle until it closes, whoever hides it.
/// </summary>
public sealed class HightMonthCardTip : ScreenCycle
{
    public List<UIMonthCardItem> cardItemList;

    [NonSerialized]
    bool isPause;

    protected override void OnSetParams(Params param)
    {
        isPause = param.GetBool();
        InitCard();
        if (isPause)
            Halts.Instance.Begin(this);
        Analytics.DoStatistics_WindowShow("HightMonthCardTip");
    }

    public void InitCard()
    {
        foreach (var item in cardItemList)
            item.InitData(this);
    }

    protected override void Disabled() => Halts.Instance.End(this);
}
