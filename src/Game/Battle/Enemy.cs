using Engine;

namespace Game;

public partial class Enemy : Component;
