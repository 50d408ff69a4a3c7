using Engine;
using Tables;

namespace Game;

/// <summary>Bats around the hero for a while: they bite whoever is near, and a share of it heals him.</summary>
public sealed class VampireBat : HoldBullet
{
    const float Reach = 8;

    public int vampireBatDamagePercent = 100;
    public float vampirePercent = 0.1f,
        attackInterival = 1;

    [NonSerialized]
    Action<int>? vampire;

    /// <summary>Adds the bats to the hero, hidden.</summary>
    public static VampireBat Build(SceneObject hero)
    {
        var bats = new SceneObject("vampireBatGo", hero, active: false) { Layer = Layer.bullet };
        bats.Add<Collider>().Disc(Reach);
        bats.Add(new Effect { Name = "bats", Size = Reach });
        return bats.Add(new VampireBat { hitEffect = "hit" });
    }

    // No upgrade changes it.
    public override void OnRefreshInfo(Enums.AttributeType type) { }

    protected override void Seize(Enemy enemy) => AddEnemy(enemy);

    protected override void Release(Enemy enemy) => SpendEnemy(enemy);

    /// <summary>Starts biting an enemy that has come near.</summary>
    public void AddEnemy(Enemy enemy) =>
        enemy.StartContinueHurt(
            Object,
            hitEffect,
            attackInterival,
            vampireBatDamagePercent,
            repel: 0,
            level: 1,
            Enemy.NoWeapon,
            vampire ??= Vampire
        );

    /// <summary>Stops biting an enemy that has left or died.</summary>
    public void SpendEnemy(Enemy enemy) => enemy.EndContinueHurt(Object);

    public void Vampire(int damage) => Hero.AddRealHp(vampirePercent * damage);

    /// <summary>Lets go of every enemy. The hero calls it when the bats leave.</summary>
    public void Hide() => ReleaseAll();
}
