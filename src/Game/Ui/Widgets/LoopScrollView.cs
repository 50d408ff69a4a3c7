using System.Numerics;
using Engine;

namespace Game;

// Cards in a ring: the middle one is large, its neighbours smaller and paler, and after the last comes the first.
public sealed class LoopScrollView : Component
{
    const float Gap = 10,
        MoveSeconds = .25f;

    [NonSerialized]
    List<Element> m_List = [];

    [NonSerialized]
    float pitch;

    [NonSerialized]
    public int curIndex; // the card in the middle
    public int GetCurIndex => curIndex;

    public void InitList(List<Element> cards, float width)
    {
        m_List = cards;
        pitch = width + Gap;
        curIndex = cards.Count / 2;
        Place(0);
    }

    public void Btn_OnLeftClick() => Turn(1);

    public void Btn_OnRightClick() => Turn(-1);

    void Turn(int by)
    {
        curIndex = (curIndex + by + m_List.Count) % m_List.Count;
        Place(MoveSeconds);
    }

    void Place(float seconds)
    {
        for (var i = 0; i < m_List.Count; i++)
        {
            var (card, half) = (m_List[i], m_List.Count / 2);
            // Places from the middle, the shorter way round.
            var place = (i - curIndex + half + m_List.Count) % m_List.Count - half;
            var at = new Vector2(place * pitch, 0);
            var size =
                place == 0 ? 1
                : Math.Abs(place) == 1 ? .8f
                : .7f;
            var alpha =
                place == 0 ? 1
                : Math.Abs(place) == 1
                    ? seconds == 0 ? .6f
                        : .7f
                : .4f;
            Tween.KillAll(card);
            // Whoever goes round the back jumps.
            if (seconds == 0 || MathF.Abs(card.AnchoredPosition.X - at.X) > pitch * 1.5f)
            {
                card.AnchoredPosition = at;
                card.Zoom = size;
                card.Alpha = alpha;
            }
            else
            {
                Tween.Anchored(card, at, seconds);
                Tween.Scale(card, size, seconds);
                Tween.Alpha(card, alpha, seconds);
            }
        }
    }
}
