using Engine;

namespace Game;

/// <summary>Stands on the counter of these items, so that the icons of a gain know where to fly.</summary>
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
