using System.Numerics;

namespace Engine;

/// <summary>Lets the rows of a list rise into place one after the other, each time the list is shown.</summary>
public class RollIn : Component
{
    const float Apart = .03f,
        Length = .18f,
        From = 24;
    const int Rows = 12;

    [NonSerialized]
    double begun;

    protected override void Enabled()
    {
        begun = Clock.RealTime;
        // Rows that are made in this very frame must not flash up before their turn.
        ((Element)Object).Alpha = 0;
    }

    protected override void Frame()
    {
        var time = (float)(Clock.RealTime - begun);
        if (time > Rows * Apart + Length * 2)
            return;
        ((Element)Object).Alpha = 1;
        var row = 0;
        foreach (var child in Object.children)
            if (child is Element { Shown: true } element)
            {
                var rest = 1 - Math.Clamp((time - Math.Min(row++, Rows) * Apart) / Length, 0, 1);
                element.Nudge = new Vector2(0, -From * rest * rest);
                element.Alpha = 1 - rest;
            }
    }
}
