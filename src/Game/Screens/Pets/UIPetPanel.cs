using Engine;

namespace Game;

/// <summary>Marks the pets page. All that the page does is in <see cref="UIPetPackageNode"/>.</summary>
public sealed class UIPetPanel : Component;
