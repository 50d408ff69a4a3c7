using Engine;

namespace Game;

/// <summary>One star of a row of stars, lit or not.</summary>
public sealed class UIStarItem : Component
{
    public Element lightGo;

    public void SetActive(bool isShow) => lightGo.Shown = isShow;

    /// <summary>
    /// Shows the first <paramref name="count"/> stars and lights the first <paramref name="lit"/> of them.
    /// </summary>
    public static void Show(List<UIStarItem> stars, int lit, int count)
    {
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].Object.Shown = i < count;
            stars[i].SetActive(i < lit);
        }
    }
}
