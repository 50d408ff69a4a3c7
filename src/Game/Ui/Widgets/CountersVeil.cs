using Engine;

namespace Game;

/// <summary>On a ground that hides the counters: whatever still flies there would cross the new page's words.</summary>
public sealed class CountersVeil : Component
{
    protected override void Enabled() => Overlay.FadeFlights();
}
