using Engine;

namespace Game;

// The high card in the shop.
public sealed class UIHighMonthCard : Component, IMonthCardHost
{
    public List<UIMonthCardItem> cardItemList;

    public string Scene => "Shop";

    protected override void Enabled()
    {
        foreach (var item in cardItemList)
            item.InitData(this);
    }
}
