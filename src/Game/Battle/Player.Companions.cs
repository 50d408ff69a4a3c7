using System.Numerics;

namespace Game;

public sealed partial class Player
{
    bool isShootChangeSheep, isShootSheepComb;

    public bool IsChangeSheep(Vector3 enemyPos) => false;
    void SheepShots() { }
}
