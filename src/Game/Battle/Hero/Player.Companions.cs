using System.Numerics;

namespace Game;

// Sheep, bats and stones from the sky: what fights beside the hero without being a weapon or a pet.
public sealed partial class Player
{
    /// <summary>
    /// Seconds that the bats rest and stay, seconds between two sheep shots, and the chance (0 to 1) that a kill leaves
    /// a sheep.
    /// </summary>
    public float vampireBatCd = 30,
        vampireBatKeep = 5,
        shootSheepInterival = 0.1f,
        sheepCrestP = 0.01f;

    /// <summary>
    /// Whether kills can leave sheep, and whether the hero also fires the shots that turn enemies into sheep.
    /// </summary>
    public bool isShootChangeSheep,
        isShootSheepComb;
    public int shootSheepNum;

    VampireBat? vampireBat;
    float shootSheepTime;

    /// <summary>Rolls whether an enemy that dies at this place leaves a sheep, and frees it if so.</summary>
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
        if (GetEnyoneEnemy(NearQueue) is not { } target)
            return;
        var shot = Pool.GetObject(SheepBullet.Template);
        shot.Position = Place;
        shot.LookAt(target.Position);
    }

    /// <summary>Starts the bats' round: they come after a rest, stay a while, and rest again.</summary>
    public void OnStartVampireBat() => StartTimer("VampireBat_CD", vampireBatCd, ShowBats);

    void ShowBats()
    {
        vampireBat ??= VampireBat.Build(Object);
        vampireBat.Object.Show();
        StartTimer("VampireBat_Keep", vampireBatKeep, RestBats);
    }

    void RestBats()
    {
        OnStartVampireBat();
        HideBats();
    }

    void HideBats()
    {
        vampireBat?.Object.Hide();
        vampireBat?.Hide();
    }

    /// <summary>Calls down a shower of stones around the place where the hero stands.</summary>
    public void Meteorite() => Pool.GetObject(Prop_Meteorite.Template).Position = Place;
}
