using Engine;

namespace Game;

/// <summary>Hides a part of its element while that element lies off the screen.</summary>
public sealed class CheckUIInsideScreen : Component
{
    public Element? checkGo;

    [NonSerialized]
    bool isInside;

    protected override void Enabled() => isInside = checkGo is { Shown: true };

    /// <summary>Looks again. Whatever moves the element calls it after each step.</summary>
    public void UpdateShow()
    {
        if (checkGo == null)
            return;
        var element = (Element)Object;
        var isTemp = Overlay.CheckInsideScreen(element, element.Size);
        if (isTemp == isInside)
            return;
        isInside = isTemp;
        checkGo.Shown = isInside;
    }
}
