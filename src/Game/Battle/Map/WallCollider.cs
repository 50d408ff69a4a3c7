using Engine;

namespace Game;

/// <summary>A piece of the ring around a boss fight. It holds the hero in, and whoever leans on it is hurt.</summary>
public sealed class WallCollider : Body
{
    public int attackPower = 3;
    public float collisionInterival = 0.3f;

    bool isCd;
    float curCd;

    /// <summary>One piece of the wall.</summary>
    public static SceneObject Template =>
        BattleTemplates.Instance.Get(
            "thornwall",
            static wall =>
            {
                wall.Add(new Collider().Box(halfX: 1.7f, halfZ: 0.6f));
                wall.Add<WallCollider>();
                wall.LocalScale = new(1.5f);
            },
            "thornwall",
            Layer.Wall
        );

    /// <summary>Multiplies its damage by the factor of the boss's wave.</summary>
    public void InitData(float powHost) => attackPower = (int)MathF.Round(attackPower * powHost);

    protected override void Enter(Collider other) => Hurt();

    protected override void Stay(Collider other) => Hurt();

    void Hurt()
    {
        if (isCd)
            return;
        isCd = true;
        curCd = 0;
        Hero.CutHp(attackPower, enemy: null, isFar: false);
    }

    protected override void Frame()
    {
        if (isCd && (curCd += Clock.Delta) >= collisionInterival)
            isCd = false;
    }
}
