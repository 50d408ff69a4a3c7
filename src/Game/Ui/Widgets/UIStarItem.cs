using Engine;

namespace Game;

// One step of a ladder of stars.
public sealed class UIStarItem : Component
{
    public Element lightGo;

    public static void Show(List<UIStarItem> stars, int lit, int count)
    {
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].Object.Shown = i < count;
            stars[i].lightGo.Shown = i < lit;
        }
    }
}
