using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Cards in a ring: the middle one is large, its neighbours smaller and paler, and after the last comes the first.
/// </summary>
public sealed class LoopScrollView : Component
{
    const float Gap = 10;
    const float NearScale = .8f,
        FarScale = .7f;
    const float FirstNearAlpha = .6f,
        NearAlpha = .7f,
        FarAlpha = .4f;

    [NonSerialized]
    readonly List<LoopScrollViewItem> m_List = [];

    [NonSerialized]
    readonly Dictionary<int, LoopItemData> mapDic = [];

    [NonSerialized]
    int curIndex,
        centerIndex = 1;

    /// <summary>The list position of the card that stands in the middle slot.</summary>
    public int GetCurIndex => curIndex;

    /// <summary>Lays cards of that width out in the ring, the middle one of the list in the middle.</summary>
    public void InitList(List<Element> cards, float width)
    {
        centerIndex = cards.Count / 2;
        curIndex = centerIndex;
        m_List.Clear();
        mapDic.Clear();
        foreach (var (slot, card) in cards.Index())
        {
            mapDic[slot] = new(slot, new((width + Gap) * (slot - centerIndex), 0));
            m_List.Add(card.Get<LoopScrollViewItem>() ?? card.Add<LoopScrollViewItem>());
        }
        foreach (var (slot, item) in m_List.Index())
            Move(item, slot, FirstNearAlpha, jumps: true);
    }

    /// <summary>Moves every card one slot to the left.</summary>
    public void Btn_OnLeftClick() => Turn(-1);

    /// <summary>Moves every card one slot to the right.</summary>
    public void Btn_OnRightClick() => Turn(1);

    // Moves every card so many slots to the right.
    void Turn(int by)
    {
        if (m_List.Count == 0)
            return;
        curIndex = Wrap(curIndex - by);
        foreach (var item in m_List)
        {
            var slot = Wrap(item.index + by);
            // The card that goes round the back jumps.
            Move(item, slot, NearAlpha, jumps: slot != item.index + by);
        }
    }

    void Move(LoopScrollViewItem item, int slot, float nearAlpha, bool jumps)
    {
        if (slot == centerIndex)
            item.MoveNew(mapDic[slot], targetscale: 1, targetAlpha: 1, jumps);
        else if (slot == Wrap(centerIndex + 1) || slot == Wrap(centerIndex - 1))
            item.MoveNew(mapDic[slot], NearScale, nearAlpha, jumps);
        else
            item.MoveNew(mapDic[slot], FarScale, FarAlpha, jumps);
    }

    int Wrap(int index) => (index + m_List.Count) % m_List.Count;
}

/// <summary>A slot of the ring and where it lies.</summary>
public sealed record LoopItemData(int m_index, Vector2 anchorPosition3D);

/// <summary>One card of the ring, which slides from slot to slot.</summary>
public sealed class LoopScrollViewItem : Component
{
    const float MoveSeconds = .25f;

    /// <summary>The slot that it stands in, or is on its way to.</summary>
    public int index { get; private set; }

    public void MoveNew(LoopItemData slot, float targetscale, float targetAlpha, bool last)
    {
        var card = (Element)Object;
        index = slot.m_index;
        Tween.KillAll(card);
        if (last)
        {
            card.AnchoredPosition = slot.anchorPosition3D;
            card.Zoom = targetscale;
            card.Alpha = targetAlpha;
            return;
        }
        Tween.Anchored(card, slot.anchorPosition3D, MoveSeconds).Ease(Ease.Linear);
        Tween.Scale(card, targetscale, MoveSeconds).Ease(Ease.Linear);
        Tween.Alpha(card, targetAlpha, MoveSeconds).Ease(Ease.Linear);
    }
}
