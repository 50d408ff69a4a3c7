namespace Game;

/// <summary>What weapons aim at: an enemy or a crate.</summary>
public interface IObjectState
{
    /// <summary>True once it is dead or broken, although its object may live on in a pool.</summary>
    bool IsHide { get; }
}
