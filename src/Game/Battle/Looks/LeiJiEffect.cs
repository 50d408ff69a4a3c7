using Engine;

namespace Game;

/// <summary>Marks an object as an effect. It does nothing.</summary>
public sealed class LeiJiEffect : Component;
