using Engine;
using Tables;

namespace Game;

// What the screens of tasks and offers share.
public static class Offers
{
    public static List<PropItem> Props(this IEnumerable<AwardClassInfo> awards) =>
        [.. awards.Select(award => new PropItem { itemId = award.itemId, number = award.number })];

    public static string Price(int payId, int mul = 1) => ShopDataMgr.Instance.GetShopPopupPrice(payId, mul);

    // For money. The gains are the account's before "delivered" hears of them.
    public static void Buy(int payId, string tag, Action<List<PropItem>> delivered) =>
        WindowNodeControl.Instance.CreateOrder(payId, delivery => delivered(ProbabilityDropMgr.Instance.Gain(delivery["items"], tag)));

    public static void ShowAward(List<PropItem> items) => UIMgr.Instance.ShowTip(UITipId.Award, Params.Factory.Create(items));

    // What lies in a box that is still out of reach.
    public static void Preview(Element box, IEnumerable<AwardClassInfo> awards, int titleId = 1014004) => UIMgr.Instance.ShowTip(UITipId.ShowAward, Params.Factory.Create(
        new SevenDayDataMgr.ScoreAwardClass { titleId = titleId, boxTrans = box, itemList = awards.Props() }));

    // Where a score stands on a bar whose steps are evenly spaced.
    public static float Share(int score, List<int> steps)
    {
        var next = steps.FindIndex(step => step >= score);
        if (next < 0) return 1;
        var last = next > 0 ? steps[next - 1] : 0;
        return (next + (float)(score - last) / (steps[next] - last)) / steps.Count;
    }

    // So many copies of a hidden cell, one after the other.
    public static List<T> Copies<T>(T template, Element parent, int count) where T : Component
    {
        template.Object.Hide();
        var copies = new List<T>();
        for (var i = 0; i < count; i++)
        {
            var copy = template.Object.Clone(parent);
            copy.Show();
            copies.Add(copy.Get<T>()!);
        }
        return copies;
    }

    // Rewards in cells that are there already; the rest hides.
    public static void Fill(List<UIAwardItem> cells, List<AwardClassInfo> awards, float portrait = 0)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].Object.Shown = i < awards.Count;
            if (i >= awards.Count) continue;
            cells[i].InitData(new() { itemId = awards[i].itemId, number = awards[i].number });
            if (portrait > 0) cells[i].Enlarge(portrait);
        }
    }

    // Moves the cells that are meant before all others; they keep their order.
    public static void Lift<T>(List<T> cells, Func<T, bool> isMeant) where T : Component
    {
        for (var i = cells.Count - 1; i >= 0; i--)
            if (isMeant(cells[i])) cells[i].Object.SetFirst();
    }

    // Portraits and frames have little air of their own.
    public static void Enlarge(this UIAwardItem cell, float size)
    {
        if (cell.m_Item.itemId is >= 401 and <= 499 or >= 701 and <= 799) cell.SetIconDelta(new System.Numerics.Vector2(size));
    }
}
