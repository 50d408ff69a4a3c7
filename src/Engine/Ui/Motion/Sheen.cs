using System.Numerics;

namespace Engine;

// Now and then a band of light crosses the button that matters most.
public class Sheen : Component
{
    const float Every = 4,
        Crossing = .7f,
        Band = 90;

    [NonSerialized]
    Element? band;

    protected override void Created()
    {
        var button = (Element)Object;
        var window = new Element
        {
            Name = "sheen",
            Free = true,
            Clips = true,
            Margin = new(12, 5, 12, 5 + (button.Skin?.Lip ?? 0)),
        };
        window.PutInto(button, default);
        window.SetSize(default, Sizing.Fill, Sizing.Fill);
        window.SetFirst();
        band = new() { Skin = Ui.Current.Skin("sheen") };
        band.PutInto(window, default);
        band.SetSize(new(Band, 0), Sizing.Fixed, Sizing.Fill);
        band.Hide();
    }

    protected override void Frame()
    {
        var at = (float)(Clock.RealTime % Every) / Crossing;
        if (band == null)
            return;
        band.Shown = at < 1 && Object is Button { Enabled: true };
        band.Nudge = new Vector2((at - .5f) * (((Element)Object).Width + Band * 2), 0);
    }
}
