using Engine;

namespace Game;

// A crate on the battlefield; a weapon's hit breaks it.
public sealed class SupplyBox : Component, IObjectState
{
    public bool IsHide { get; set; }

    public void Drop() { }
}
