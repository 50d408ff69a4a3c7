using Engine;
using Tables;

namespace Game;

/// <summary>
/// A cell for something that a hero wears over his skin. There are no such things, so nothing fills it.
/// </summary>
public sealed class UIHeroDressItem : Component
{
    public void Btn_OnSelectClick() { }
}

/// <summary>The tab for one kind of such things: for the head, the hand or the back.</summary>
public sealed class DressModeTab : Component
{
    public int dressId = 401101;
    public Enums.HeroDressType type = Enums.HeroDressType.Head;

    public void Btn_OnSelectClick() { }
}
