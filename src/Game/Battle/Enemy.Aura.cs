namespace Game;

public sealed partial class Enemy
{
    public float slownDownSpeed_FullHp = 1;                  // near a hero who is in full health and has the perk
}
