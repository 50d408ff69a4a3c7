using Engine;

namespace Game;

/// <summary>On the ground of a page that covers the counters: what still flies there would cross its words.</summary>
public sealed class CountersVeil : Component
{
    protected override void Enabled() => Overlay.FadeFlights();
}
