using Engine;
using Tables;

namespace Game;

// Bats around the hero for a while: they bite whoever is near, and a share of it heals him.
public sealed class VampireBat : HoldBullet
{
    const float Reach = 8;

    public int vampireBatDamagePercent = 100;
    public float vampirePercent = 0.1f,
        attackInterival = 1;

    [NonSerialized]
    Action<int>? vampire;

    public static VampireBat Build(SceneObject hero)
    {
        var bats = new SceneObject("vampireBatGo", hero, active: false) { Layer = Layer.bullet };
        bats.Add<Collider>().Disc(Reach);
        bats.Add(new Effect { Name = "bats", Size = Reach });
        return bats.Add(new VampireBat { hitEffect = "hit" });
    }

    // No upgrade changes it.
    public override void OnRefreshInfo(Enums.AttributeType type) { }

    protected override void Seize(Enemy enemy) =>
        enemy.StartContinueHurt(
            Object,
            hitEffect,
            attackInterival,
            vampireBatDamagePercent,
            0,
            1,
            0,
            vampire ??= Vampire
        );

    public void Vampire(int damage) => Player.Instance.AddRealHp(vampirePercent * damage);

    public void Hide() => ReleaseAll();
}
