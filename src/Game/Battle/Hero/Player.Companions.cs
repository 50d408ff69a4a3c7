using System.Numerics;
using Engine;

namespace Game;

// Sheep, bats and stones from the sky: what fights beside the hero without being a weapon or a pet.
public sealed partial class Player
{
    public float vampireBatCd = 30,
        vampireBatKeep = 5,
        shootSheepInterival = 0.1f,
        sheepCrestP = 0.01f;
    public bool isShootChangeSheep,
        isShootSheepComb;
    public int shootSheepNum;

    VampireBat? vampireBat;
    float shootSheepTime;

    // Now and then a dying enemy leaves one.
    public bool IsChangeSheep(Vector3 enemyPos)
    {
        if (!isShootChangeSheep || BattleDice.Between(0f, 1f) >= sheepCrestP)
            return false;
        Sheep.Free(enemyPos);
        return true;
    }

    void SheepShots()
    {
        if (!isShootChangeSheep || !isShootSheepComb || !Every(ref shootSheepTime, shootSheepInterival))
            return;
        shootSheepNum--;
        if (GetEnyoneEnemy(0) is not { } target)
            return;
        var shot = Pool.GetObject(SheepBullet.Template);
        shot.Position = Place;
        shot.LookAt(target.Position);
    }

    // They come, stay a while and come again.
    public void OnStartVampireBat() =>
        StartTimer(
            "VampireBat_CD",
            vampireBatCd,
            () =>
            {
                vampireBat ??= VampireBat.Build(Object);
                vampireBat.Object.Show();
                StartTimer(
                    "VampireBat_Keep",
                    vampireBatKeep,
                    () =>
                    {
                        OnStartVampireBat();
                        HideBats();
                    }
                );
            }
        );

    void HideBats()
    {
        vampireBat?.Object.Hide();
        vampireBat?.Hide();
    }

    public void Meteorite() => Pool.GetObject(Prop_Meteorite.Template).Position = Place;
}
