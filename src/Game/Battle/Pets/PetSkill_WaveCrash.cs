using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>Waves run out from the pet again and again, wherever it goes.</summary>
public sealed class PetSkill_WaveCrash() : PetSkillAbstract(Enums.PetSkillType.WaveCrash)
{
    SceneObject? creatGo;

    public override void InitData()
    {
        base.InitData();
        creatGo?.Destroy();
        if (m_AtkInfo == null)
            return;
        creatGo = new SceneObject("surge", Object);
        creatGo.LocalPosition = new(0, -Pet.height, 0);
        creatGo.LocalScale = new(m_AtkInfo.size);
        creatGo.Add<Bullet_WaveCrash>().InitData(m_AtkInfo, attackPowerBase);
    }
}

/// <summary>The waves around the pet: two rings that grow by turns and hurt what they meet.</summary>
public sealed class Bullet_WaveCrash : AbstractBullet
{
    const int Parts = 2;
    const float Reach = 9,
        ShrinkTime = 0.05f,
        GrowTime = 1.95f;

    public float attackInterval = 0.2f;

    [NonSerialized]
    readonly List<SceneObject> colliders = []; // its rings
    PetPower power;
    float cd;

    public void InitData(PetAtkSkillInfo info, int basePower)
    {
        m_AtkInfo = info;
        power = new(info, basePower);
        cd = 0;
        hitEffect = "hit_water";
        hitClip = "surge.hit";
        for (var i = 0; i < Parts; i++)
        {
            var part = new SceneObject("wave", Object, active: false)
            {
                Layer = Layer.bullet,
                LocalScale = Vector3.Zero,
            };
            part.Add(new WaveCrashTrigger { mainWaveCrash = this });
            part.Add<Collider>().Disc(Reach);
            part.Add(new Effect { Name = "surgering", Size = Reach });
            colliders.Add(part);
        }
        Attack();
    }

    /// <summary>Sets its rings pulsing, each a second after the one before.</summary>
    public void Attack()
    {
        StopRoutines();
        foreach (var (i, part) in colliders.Index())
            After(i, () => Pulse(part));
    }

    static void Pulse(SceneObject part)
    {
        part.Show();
        Tween.KillAll(part);
        Tween
            .Sequence()
            .Append(Tween.Scale(part, 0, ShrinkTime).Ease(Ease.Linear))
            .Append(Tween.Scale(part, 1, GrowTime).Ease(Ease.Linear))
            .Loop();
    }

    /// <summary>One of its rings has met something.</summary>
    public void OnTriggerEnterByChild(Collider other)
    {
        if (!IsTarget(other, out var enemy, out var box) || CheckEnemy(other.Object, attackInterval))
            return;
        if (enemy != null)
            power.Hit(enemy, hitEffect);
        box?.Drop();
        PlayClip();
    }

    protected override void Live(float seconds)
    {
        cd += seconds;
        if (cd < m_AtkInfo!.cd)
            return;
        cd = 0;
        power.Refresh();
        var pet = PetBehaviour.Instance;
        pet.SetSkillReleaseFactor(
            m_AtkInfo.moveType,
            m_AtkInfo.rotateType,
            pet.Object.Position + pet.Object.Forward,
            m_AtkInfo.type
        );
    }
}

/// <summary>One ring of the wave. All rings report to the wave, so that they share its list of whom to spare.</summary>
public sealed class WaveCrashTrigger : Body
{
    public Bullet_WaveCrash mainWaveCrash = null!;

    protected override void Enter(Collider other) => mainWaveCrash.OnTriggerEnterByChild(other);
}
