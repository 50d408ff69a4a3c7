using Engine;

namespace Game;

/// <summary>The high card in the shop.</summary>
public sealed class UIHighMonthCard : Component
{
    public List<UIMonthCardItem> cardItemList;

    protected override void Enabled()
    {
        foreach (var item in cardItemList)
            item.InitData(this);
    }

    /// <summary>Tells the shop page once more, which then takes this section away.</summary>
    public void BuySuccess() => Shop.OnMonthCardChangeAction.Raise();
}
