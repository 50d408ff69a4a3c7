using Engine;

namespace Game;

/// <summary>The shop's section for the high month card, which skips all videos.</summary>
public sealed class UIHighMonthCard : Component
{
    public List<UIMonthCardItem> cardItemList;

    protected override void Enabled()
    {
        foreach (var item in cardItemList)
            item.InitData(this);
    }

    /// <summary>
    /// Raises the cards' signal after a purchase here, so that the shop page takes this section away.
    /// </summary>
    public void BuySuccess() => Shop.OnMonthCardChangeAction.Raise();
}
