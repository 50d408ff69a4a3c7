using Engine;

namespace Game;

/// <summary>A piece of the ring around a boss fight. It holds the hero in, and whoever leans on it is hurt.</summary>
public sealed class WallCollider : Body
{
    public int attackPower = 3;
    public float collisionInterival = 0.3f;

    bool isCd;
    float curCd;

    public static SceneObject Template =>
        BattleTemplates.Instance.Get(
            "thornwall",
            static wall =>
            {
                wall.Add(new Collider().Box(1.7f, 0.6f));
                wall.Add<WallCollider>();
                wall.LocalScale = new(1.5f);
            },
            "thornwall",
            Layer.Wall
        );

    public void InitData(float powHost) => attackPower = (int)MathF.Round(attackPower * powHost);

    protected override void Enter(Collider other) => Hurt();

    protected override void Stay(Collider other) => Hurt();

    void Hurt()
    {
        if (isCd)
            return;
        isCd = true;
        curCd = 0;
        Hero.CutHp(attackPower, null, false);
    }

    protected override void Frame()
    {
        if (isCd && (curCd += Clock.Delta) >= collisionInterival)
            isCd = false;
    }
}
