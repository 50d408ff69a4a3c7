using Engine;
using Tables;

namespace Game;

/// <summary>What the screens of tasks and offers share.</summary>
public static class Offers
{
    const int PreviewTitle = 1014004;

    /// <summary>Shows how often a pack was bought, and its button until that reaches the limit.</summary>
    public static void ShowBought(int bought, int limit, Label count, Element buyButton, Element soldOut)
    {
        buyButton.Shown = bought < limit;
        soldOut.Shown = bought >= limit;
        count.Text = $"{Texts.Lookup(Words.Bought)} {bought}/{limit}";
    }

    /// <summary>The price of a pay id as it is shown, such as "$ 2.99", or a multiple of it.</summary>
    public static string Price(int payId, int mul = 1) => Shop.GetShopPopupPrice(payId, mul);

    /// <summary>Buys for money. The delivered items are granted first, and then handed to the callback.</summary>
    public static void Buy(int payId, string tag, Action<List<PropItem>> delivered) =>
        Host.CreateOrder(payId, delivery => delivered(Items.GainOf(delivery, tag)));

    /// <summary>Presents items that have been granted.</summary>
    public static void ShowAward(List<PropItem> items) => Screens.ShowTip(UITipId.Award, Params.Factory.Create(items));

    /// <summary>Shows what lies in a box that is still out of reach.</summary>
    public static void Preview(Element box, IEnumerable<AwardClassInfo> awards, int titleId = PreviewTitle) =>
        Screens.ShowTip(
            UITipId.ShowAward,
            Params.Factory.Create(
                new SevenDayDataMgr.ScoreAwardClass
                {
                    titleId = titleId,
                    boxTrans = box,
                    itemList = awards.Props(),
                }
            )
        );

    /// <summary>
    /// How full a bar is with this score, from 0 to 1, when its steps stand evenly apart whatever their values.
    /// </summary>
    public static float Share(int score, List<int> steps)
    {
        var next = steps.FindIndex(step => step >= score);
        if (next < 0)
            return 1;
        var last = next > 0 ? steps[next - 1] : 0;
        return (next + (float)(score - last) / (steps[next] - last)) / steps.Count;
    }
}
