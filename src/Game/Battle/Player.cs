using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The hero in battle: one object of the main scene that every run starts anew.
public sealed partial class Player : SceneSingle<Player>
{
    // Enemies and crates around the hero, as the launchers ask for them.
    public sealed class AttackQueue(float radius)
    {
        public float m_attackRadius = radius;
        public readonly List<SceneObject> list = [];
    }

    public PlayerStruct m_Struct = new();
    public WeaponAdditionStruct m_WeaponStruct = new();
    public PetDataMgr.PetRecord? m_Pet;
    public float collectLength = 3;
    public float colliderRadius = 1;
    public readonly List<AttackQueue> m_AttackQueues = [new(35), new(45), new(60)];
    public readonly List<SceneObject> enemys = [];           // filled by the attack area

    public int curLevel = 1, curExperienceValue, nextLevelUpExperienceValue;
    public bool isDie, isInvincible;
    public int reviveNum, normalReviveNum, petSkillReviveNum;
    public int bountyHunter_Gold, bountyHunter_Exp;
    public bool isSelectTwiceSkill;
    public int selectSkillAgainPro;

    protected override FrameGroup Group => FrameGroup.Hero;

    public bool IsDie => isDie;

    // Start of a run, resume and end.
    public void InitData() { }
    public void ParseInsideData(GameInsideData.PlayerInsideData data) { }
    public void RecordInsideData(ref GameInsideData.PlayerInsideData data) { }
    public void PlayerClear() { }
    public void InsidePowerUpTemp(float upValue) => m_Struct.powerUp_InsideTemp = upValue;
    public void TalentEntry_GameStart() { }
    public int GetBountyHunter_Gold(int kills) => bountyHunter_Gold * (kills / 1000);
    public int GetBountyHunter_Exp(int kills) => bountyHunter_Exp * (kills / 1500);

    // Movement.
    public void StartBeVortex(SceneObject trans, float speed) { }
    public void EndBeVortex(SceneObject trans) { }
    public void BeAttackByEnemy(Vector3 dir) { }
    public void MoveToBossAround(Vector3 centerPos, Action? cb, float distance) { }
    public void CrossAnimation(Enums.AnimationClipType type) { }

    // HP. "isFar" marks a hit from a projectile.
    public void CutHp(int cutNum, Enemy? enemy, bool isFar) { }
    public void PoisonHurt(int attack, Enemy? enemy, bool isFar) { }
    public void RecoveryHpReal(float addHp, bool isChecken) { }
    public void RecoveryHp(float percent, bool isChecken) { }
    public void EatChicken(int addNum) { }
    public void AddRealHp(float addHp) { }
    public void NormalRevive(int hpPercent) { }
    public void Die() { }
    public bool IsNormalRevive() => normalReviveNum > 0;
    public void StartInvincible(float times) { }
    public void OnUnyieldingClick() { }

    // Experience.
    public void AddExperienceValue(int exp) { }
    public void IsLevelUp(Action<int>? cb) { }
    public void LevelUpPlayerInfo(int level) { }
    public void Entry_FirstSelectSkill(Action cb) { }
    public bool CheckSelectSkillAgain() => false;
    public void CreateRougeEffect() { }

    // What enemies ask at every hit and death.
    public float IsCritical(float power, out bool isCri) { isCri = false; return power; }
    public bool IsSeckill() => false;
    public int CalculateTenMultipleDamage() => 1;
    public void AddEnemyKillNum() { }
    public void HitSuckBlood(int num) { }
    public bool CheckOrangeExpDrop() => false;
    public bool CheckOneGoldDrop() => false;
    public bool IsChangeSheep(Vector3 enemyPos) => false;
    public float DailyEntry_EnemyStrong() => 1;
    public float GetFullHpEnemyDamagePer => 1;
    public float GetHalfHpEnemyAdditionalDamage => 0;
    public bool GetIsTenPercentExecute => false;
    public bool GetIsTwentyPercentExecute => false;
    public bool GetIsSlownDownEnemyByCritical => false;
    public bool GetIsAdditionalDeductionsHp => false;
    public bool GetIsDoubleEnemyHp => false;
    public bool GetIsEnemyCantBeatBack => false;
    public int GetEnemyBullletHurtMul => 1;

    // Perks that others set off or ask for.
    public bool IsDropHoerseLampBox() => false;
    public bool Entry_SickleDamageUp() => false;
    public bool Entry_BigDesthSickle() => false;
    public void Entry_DeathPossession() { }
    public void DamageUpOnBossComing() { }
    public float GetCDTime(string name) => 0;
    public void CreatePetSkillEffect() { }
    public void StartRecoveryHpByIdle() { }
    public void EndRecoveryHpByIdle() { }
    public void StartTimer(string name, float time, Action cb) { }
    public void EndTimer(string name) { }
    public void LevelUpAttribute(Enums.AttributeType type) { }
    public void LevelUpWeapon(Enums.WeaponType type) { }

    // Targets of the launchers.
    public SceneObject? GetCloseInEnemy(int queueId) => null;
    public SceneObject? GetEnyoneEnemy(int queueId) => null;
    public SceneObject? GetDistanceEnemy(Vector2 distance, int queueId) => null;

    // Props, picked up or bought.
    public void CreateMagentEffect() { }
    public void PropAddSpeed() { }
    public void IceBlock() { }
    public void Flames() { }
    public void Meteorite() { }
}
