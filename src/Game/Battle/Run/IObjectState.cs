namespace Game;

// What weapons aim at: enemies and crates. Hidden once it has left the battle.
public interface IObjectState
{
    bool IsHide { get; }
}
