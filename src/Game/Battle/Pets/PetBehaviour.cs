using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The fighting pet on the field. It flies after the hero, looks for enemies, and moves as its attack wants it to.
public sealed class PetBehaviour : SceneSingle<PetBehaviour>
{
    // Of the running attack: 0 as always. moveType: it stands still; rotateType: it turns to the target (1) and stays so.
    struct MoveState
    {
        public bool isMove;
        public int moveType,
            rotateType;
    }

    // Slow beside the hero, fast far behind: speed by hundreds of units.
    static readonly Curve speedCurve = new((0, 0.3f), (0.02f, 1), (0.3f, 3));

    public float height = 2,
        distance = 6,
        rotationSpeed = 90; // radians a second
    public readonly List<PetSkillAbstract> petSkillList = [];

    [NonSerialized]
    public SceneObject? attackTrans; // whom the beam holds

    [NonSerialized]
    PetSkinMode? m_PetMode;
    SceneObject targetTrans;
    MoveState m_MoveState;
    Enums.PetSkillType curSkillType;
    bool isReleasing; // the model plays its attack

    [NonSerialized]
    Action? released;

    public static SceneObject Template =>
        BattleTemplates.Instance.Get(
            "PetSystem",
            static pet =>
            {
                pet.Add<PetFlash>();
                var body = pet.Add<PetBehaviour>();
                foreach (
                    var skill in (ReadOnlySpan<PetSkillAbstract>)
                        [
                            new PetSkill_ThunderFire(),
                            new PetSkill_WrongLocked(),
                            new PetSkill_Icicle(),
                            new PetSkill_WaveCrash(),
                            new PetSkill_FireColumn(),
                        ]
                )
                    body.petSkillList.Add(new SceneObject(skill.type.ToString(), pet, active: false).Add(skill));
            }
        );

    public void InitPetData(SceneObject hero)
    {
        targetTrans = hero;
        m_MoveState = new() { isMove = true };
        attackTrans = null;
        isReleasing = false;
        curSkillType = Enums.PetSkillType.FireColumn;
        Object.Rotation = hero.Rotation;
        Object.Position = hero.Position + new Vector3(distance, height, 0);
        Get<PetFlash>()!.HideEffect();
        CreatePetMode();
        foreach (var skill in petSkillList)
            skill.Object.Hide();
        var config = Config;
        if (
            Pets.GetFightingPet() is { } pet
            && config._petConfig.GetInfo(pet.petId) is { } row
            && config._PetAtkSkillConfig.GetInfo(row.audioSkillId) is { } attack
        )
            AddSkill(attack.type);
    }

    void CreatePetMode()
    {
        m_PetMode?.Object.Destroy();
        m_PetMode = null;
        var config = Config;
        if (
            Pets.GetFightingPet() is not { } pet
            || config._itemConfig.GetInfo(pet.petId) is not { } item
            || config.itemPrefabConfig.GetObject(item.prefabName) is not { } template
        )
            return;
        var model = template.Clone(Object);
        // How high each one flies, its model knows itself.
        model.LocalPosition = new(0, -height, 0);
        model.LocalRotation = Quaternion.Identity;
        model.LocalScale = Vector3.One;
        model.Show();
        m_PetMode = model.Get<PetSkinMode>();
        m_PetMode?.m_anim.HullColour = Theatre.Instance.Book.Models.Colour("cobalt"); // or the crowd swallows it
        OnCrossAnimation(Enums.AnimationClipType.Idle);
    }

    void AddSkill(Enums.PetSkillType type)
    {
        if (petSkillList.Find(skill => skill.type == type) is not { } skill)
            return;
        skill.Object.Show();
        skill.InitData();
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying || Clock.Delta == 0)
            return;
        var targetPos = PetFollow.Behind(targetTrans.Position, Object.Position, distance, height);
        var away = Vector3.Distance(Object.Position, targetPos);
        if (!m_MoveState.isMove)
        {
            if (away > distance)
                Walk(true);
            return;
        }
        if (m_MoveState.moveType == 0)
            Object.Position = Object.Position.StepTo(
                targetPos,
                Hero.m_Struct.GetMoveSpeed() * speedCurve.At(away / 100) * Clock.Delta
            );
        if (m_MoveState.rotateType == 0)
            Turn(targetPos);
        else if (curSkillType == Enums.PetSkillType.WrongLocked && attackTrans != null)
            Turn(attackTrans.Position);
        if (Vector3.DistanceSquared(Object.Position, targetPos) <= 1)
            Walk(false);
    }

    void Turn(Vector3 to) => PetFollow.TurnTo(Object, to, rotationSpeed * Clock.Delta);

    void Walk(bool isMove)
    {
        m_MoveState.isMove = isMove;
        if (!isReleasing)
            Rest();
    }

    void Rest() => OnCrossAnimation(m_MoveState.isMove ? Enums.AnimationClipType.Walk : Enums.AnimationClipType.Idle);

    public void OnCrossAnimation(Enums.AnimationClipType type, Action? cb = null) =>
        m_PetMode?.CrossAnimation(type, cb);

    // An attack begins. When the model has played it, everything goes on as before; only the beam keeps its hold.
    public void SetSkillReleaseFactor(int moveType, int rotateType, Vector3 targetPos, Enums.PetSkillType skillType)
    {
        m_MoveState.moveType = moveType;
        m_MoveState.rotateType = rotateType;
        curSkillType = skillType;
        if (rotateType == 1)
            PetModeLookAt(targetPos);
        isReleasing = true;
        OnCrossAnimation(Enums.AnimationClipType.Attack, released ??= Released);
    }

    void Released()
    {
        m_MoveState.moveType = 0;
        isReleasing = false;
        if (curSkillType != Enums.PetSkillType.WrongLocked)
            m_MoveState.rotateType = 0;
        Rest();
    }

    public void SetRotateType(int rotateType)
    {
        m_MoveState.rotateType = rotateType;
        attackTrans = null;
        Rest();
    }

    public void PetModeLookAt(Vector3 point) => Tween.LookAt(Object, point, 0.2f);

    public void CreateEffect(SceneObject? template) => Get<PetFlash>()!.CreateEffect(template);

    public SceneObject? GetRandomEnemy(float radius) =>
        Director.GetRadiusEnemyList(Object.Position, radius) is { Count: > 0 } near
            ? BattleDice.Any(near).Object
            : null;

    public SceneObject? GetCloseInEnemy(float radius)
    {
        SceneObject? nearest = null;
        var least = float.MaxValue;
        foreach (var enemy in Director.GetRadiusEnemyList(Object.Position, radius))
            if (Vector3.DistanceSquared(enemy.Object.Position, Object.Position) is var d && d < least)
            {
                nearest = enemy.Object;
                least = d;
            }
        return nearest;
    }
}
