using Engine;

namespace Game;

/// <summary>Marks the counter of these items: the icons of a gain fly there.</summary>
public sealed class UIFlyTarget : Component
{
    public List<int> items = [];

    /// <summary>
    /// The counter that is on the screen, or else a hidden one. None while its screen has not been built.
    /// </summary>
    public static Element? Find(int itemId) =>
        (Element?)
            Screens
                .Object.GetInChildren<UIFlyTarget>()
                .Where(target => target.items.Contains(itemId))
                .MaxBy(target => target.IsActive)
                ?.Object;
}
