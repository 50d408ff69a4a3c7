using Engine;

namespace Game;

/// <summary>The base for resistances to damage. No enemy has one.</summary>
public abstract class ResistanceAbstract : Component;
