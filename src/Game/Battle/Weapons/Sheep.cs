using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>Runs away for two seconds; held up by a wall it is soon gone.</summary>
public sealed class Sheep : Component
{
    const float HeldUp = 10; // times faster it fades when it cannot move

    public float moveSpeed = 15,
        bloodLossSpeed = 0.5f;
    float curBloodF; // its life, from 1 down to 0
    float run = 1; // share of its last step that it could go

    /// <summary>One sheep.</summary>
    public static SceneObject Template =>
        BattleTemplates.Instance.Get(
            "sheep",
            static sheep =>
            {
                sheep.Add(new Collider().Disc(0.8f));
                sheep.Add<Sheep>();
            },
            "sheep"
        );

    /// <summary>Sets a sheep running from that place, away from the hero.</summary>
    public static void Free(Vector3 place)
    {
        var sheep = Pool.GetObject(Template);
        sheep.Position = place;
        sheep.Get<Sheep>()!.InitData(place - HeroPlace);
    }

    public void InitData(Vector3 dir)
    {
        Object.LookAt(Object.Position + dir);
        curBloodF = 1;
        run = 1;
        Get<Figure>()!.Play("Walk");
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying || Clock.Delta == 0)
            return;
        curBloodF -= bloodLossSpeed * Clock.Delta * (HeldUp * (1 - run * run) + 1);
        if (curBloodF <= 0)
        {
            Theatre.Instance.Play("dust", Object.Position);
            Pool.RecycleObject(Object);
            return;
        }
        var step = moveSpeed * Clock.Delta;
        run = MathF.Min(1, Space.Instance.Slide(Get<Collider>()!, Object.Forward * step) / step);
    }
}

/// <summary>Turns up to two common enemies into sheep. A hit on an elite or a boss uses it up without effect.</summary>
public sealed class SheepBullet : AbstractBullet
{
    public float m_MoveSpeed = 30;
    int penetrateNum;

    /// <summary>One shot that turns enemies into sheep.</summary>
    public static SceneObject Template =>
        AbstractLauncher.Shot<SheepBullet>(
            "sheepshot",
            radius: 0.8f,
            "feather",
            static shot =>
            {
                shot.hitClip = "wisp.hit";
                shot.Add<PoolObject>();
                shot.Object.Add(Trails.Behind(width: 0.7f, life: 0.25f));
            }
        );

    public override void OnRefreshInfo(Enums.AttributeType type) { }

    protected override void Enabled()
    {
        base.Enabled();
        penetrateNum = 1;
    }

    protected override void Live(float seconds) => Object.Move(Object.Forward * (m_MoveSpeed * seconds));

    protected override void Enter(Collider other)
    {
        if (penetrateNum < 0 || !IsTarget(other, out var enemy, out var box))
            return;
        box?.Drop();
        if (enemy != null)
        {
            penetrateNum--;
            if (enemy.m_Type is Enums.EnemyType.Normal or Enums.EnemyType.Punch)
            {
                Sheep.Free(enemy.Object.Position);
                enemy.ChangeSheep();
            }
        }
        PlayClip();
        if (penetrateNum < 0)
            Recycle();
    }
}
