using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// The fighting pet on the field. It flies after the hero, looks for enemies, and moves as its attack wants it to.
/// </summary>
public sealed class PetBehaviour : SceneSingle<PetBehaviour>
{
    /// <summary>The moveType or rotateType of a pet that no attack holds.</summary>
    public const int AsAlways = 0;
    const int FacingTarget = 1; // a rotateType

    /// <summary>
    /// How the running attack wants the pet to move; 0 is as always. A moveType of 1 stands still, and a rotateType of
    /// 1 faces the target.
    /// </summary>
    struct MoveState
    {
        public bool isMove;
        public int moveType,
            rotateType;
    }

    // Its speed as a factor on the hero's, by its distance in hundreds of units: slow beside him, fast far behind.
    static readonly Curve speedCurve = new((0, 0.3f), (0.02f, 1), (0.3f, 3));

    /// <summary>How high it flies, in units.</summary>
    public float height = 2;

    /// <summary>How far behind the hero it stays, in units.</summary>
    public float distance = 6;

    /// <summary>How fast it turns, in radians a second.</summary>
    public float rotationSpeed = 90;

    public readonly List<PetSkillAbstract> petSkillList = [];

    [NonSerialized]
    SceneObject? attackTrans; // whom the beam holds

    [NonSerialized]
    PetSkinMode? m_PetMode;
    SceneObject targetTrans = null!;
    MoveState m_MoveState;
    Enums.PetSkillType curSkillType;
    bool isReleasing; // the model plays its attack

    [NonSerialized]
    Action? released;

    /// <summary>A pet without its model, with all five attacks asleep on it.</summary>
    public static SceneObject Template =>
        BattleTemplates.Instance.Get(
            "PetSystem",
            static pet =>
            {
                pet.Add<PetFlash>();
                var body = pet.Add<PetBehaviour>();
                PetSkillAbstract[] skills =
                [
                    new PetSkill_ThunderFire(),
                    new PetSkill_WrongLocked(),
                    new PetSkill_Icicle(),
                    new PetSkill_WaveCrash(),
                    new PetSkill_FireColumn(),
                ];
                foreach (var skill in skills)
                    body.petSkillList.Add(new SceneObject(skill.type.ToString(), pet, active: false).Add(skill));
            }
        );

    /// <summary>Puts the fighting pet beside the hero and wakes its attack.</summary>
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
        if (
            Pets.GetFightingPet() is { } pet
            && Config._petConfig.GetInfo(pet.petId) is { } row
            && Config._PetAtkSkillConfig.GetInfo(row.audioSkillId) is { } attack
        )
            AddSkill(attack.type);
    }

    void CreatePetMode()
    {
        m_PetMode?.Object.Destroy();
        m_PetMode = null;
        if (
            Pets.GetFightingPet() is not { } pet
            || Config._itemConfig.GetInfo(pet.petId) is not { } item
            || Config.itemPrefabConfig.GetObject(item.prefabName) is not { } template
        )
            return;
        var model = template.Clone(Object);
        // Each model has its own flying height built in.
        model.LocalPosition = new(0, -height, 0);
        model.LocalRotation = Quaternion.Identity;
        model.LocalScale = Vector3.One;
        model.Show();
        m_PetMode = model.Get<PetSkinMode>();
        // An outline of its own keeps it from being lost in the crowd.
        m_PetMode?.m_anim.HullColour = ModelColour("cobalt");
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
        // The beam keeps it turned to whom it holds, also while it rests.
        if (
            m_MoveState.rotateType != AsAlways
            && curSkillType == Enums.PetSkillType.WrongLocked
            && attackTrans is { } held
        )
            Turn(held.Position);
        if (!m_MoveState.isMove)
        {
            if (away > distance)
                Walk(true);
            return;
        }
        var distanceStep = MathF.Min(away / 100, 1);
        if (m_MoveState.moveType == AsAlways)
            Object.Position = Object.Position.StepTo(
                targetPos,
                Hero.m_Struct.GetMoveSpeed() * speedCurve.At(distanceStep) * Clock.Delta
            );
        if (m_MoveState.rotateType == AsAlways)
            Turn(targetPos);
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

    /// <summary>
    /// Starts the attack clip. When it is over the pet moves as before, except that the beam keeps it turned to its
    /// target.
    /// </summary>
    public void SetSkillReleaseFactor(int moveType, int rotateType, Vector3 targetPos, Enums.PetSkillType skillType)
    {
        m_MoveState.moveType = moveType;
        m_MoveState.rotateType = rotateType;
        curSkillType = skillType;
        if (rotateType == FacingTarget)
            PetModeLookAt(targetPos);
        isReleasing = true;
        OnCrossAnimation(Enums.AnimationClipType.Attack, released ??= Released);
    }

    void Released()
    {
        m_MoveState.moveType = AsAlways;
        isReleasing = false;
        if (curSkillType != Enums.PetSkillType.WrongLocked)
            m_MoveState.rotateType = AsAlways;
        Rest();
    }

    /// <summary>
    /// Lets go of the beam's target and sets how the pet turns: 0 the way that it flies, 1 to its target.
    /// </summary>
    public void SetRotateType(int rotateType)
    {
        m_MoveState.rotateType = rotateType;
        attackTrans = null;
        Rest();
    }

    public void PetModeLookAt(Vector3 point) => Tween.LookAt(Object, point, seconds: 0.2f);

    /// <summary>Lights the pet up for a moment with an effect of this template.</summary>
    public void CreateEffect(SceneObject? template) => Get<PetFlash>()!.CreateEffect(template);

    /// <summary>Tells it whom its beam holds, so that it keeps facing him.</summary>
    public void SetAttackTrans(SceneObject? target) => attackTrans = target;

    /// <summary>The living enemies within a radius of the pet. The director's next search refills the list.</summary>
    public List<Enemy> UpdateAttackEnemy(float radius) => Director.GetRadiusEnemyList(Object.Position, radius);

    /// <summary>Any living enemy within so many units of the pet; null when there is none.</summary>
    public SceneObject? GetRandomEnemy(float radius) =>
        UpdateAttackEnemy(radius) is { Count: > 0 } near ? BattleDice.Any(near).Object : null;

    /// <summary>The nearest living enemy within so many units of the pet; null when there is none.</summary>
    public SceneObject? GetCloseInEnemy(float radius)
    {
        var nearest = new Nearest(Object.Position);
        foreach (var enemy in UpdateAttackEnemy(radius))
            nearest.Consider(enemy.Object);
        return nearest.Found;
    }
}
