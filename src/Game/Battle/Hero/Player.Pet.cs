using Engine;
using Tables;

namespace Game;

// What the fighting pet's skills do for the hero.
public sealed partial class Player
{
    /// <summary>Seconds between two tries of a pet to heal the hero.</summary>
    public const float HealCheckSeconds = 10;

    /// <summary>For how many seconds a burst heal goes on, with one heal each second.</summary>
    [Amount(PetPerk.BurstHeal)]
    public const float BurstHealSeconds = 5;

    /// <summary>For how many seconds every hit kills at once after that skill has worked.</summary>
    [Amount(PetPerk.ForgetMe)]
    public const float ForgetMeSeconds = 15;

    [Amount(PetPerk.ForgetMe, PetPerk.Guard)]
    const float RareCheckSeconds = 60;

    [Amount(PetPerk.GunStuns, PetPerk.TomeBleeds, PetPerk.CrossSlows)]
    const float AilmentSeconds = 2;

    [Amount(PetPerk.BowCritical)]
    const int BowCriticalPercent = 10;

    const int HealPercent = 30; // the chance of each try
    const int DamagePerPetLevel = 5; // HP that a shock or a harvest adds to a hit
    const float SharePerPetLevel = 0.001f; // of more HP, more attack or less damage taken

    List<int> petSkillList = [];

    /// <summary>The chance in percent that an enemy drops an orange gem.</summary>
    public int orangeExpDropPro;

    /// <summary>The chance in percent that a kill pays one gold.</summary>
    public int oneGoldDropPro;

    /// <summary>The chance in percent that the pet revives the hero.</summary>
    public int petSkillReviveProbility;

    /// <summary>The chance in percent that a pick is followed by another.</summary>
    public int selectSkillAgainPro;

    SceneObject? petMode;
    PetBehaviour? _petBehaviour;
    bool isForgetMeState,
        isPetSkillRecovery;

    static void TellSkill(PetPerk type) => Run.OnSkillReleaseClickAction.Raise((int)type);

    void InitPetSkillData()
    {
        petSkillList = Pets.GetFightingPetSkillList();
        orangeExpDropPro = 0;
        oneGoldDropPro = 0;
        petSkillReviveProbility = 0;
        selectSkillAgainPro = 0;
        isForgetMeState = false;
        isPetSkillRecovery = false;
        if (m_Pet is { } pet)
        {
            foreach (var id in petSkillList)
                if (Config._petSkillConfig.GetInfo(id) is { } skill)
                    PetSkillEntry_OnStartClick((PetPerk)skill.skillTypeId, skill.addValue, pet);
        }
        BattleScreens.StartInitInfo();
    }

    void PetSkillEntry_OnStartClick(PetPerk type, int value, PetDataMgr.PetRecord pet)
    {
        var share = (Config._petConfig.GetInfo(pet.petId)?.lvLimit ?? 0) * SharePerPetLevel;
        switch (type)
        {
            case PetPerk.Heal:
                Repeat(type, HealCheckSeconds, () => CheckHeal(value * pet.lv));
                break;
            case PetPerk.BurstHeal:
                Repeat(type, HealCheckSeconds, () => CheckBurstHeal(value * pet.lv));
                break;
            // For these two the table holds the chance to miss.
            case PetPerk.MoreHp when BattleDice.Between(0, 99) > value:
                m_Struct.hpUp_PetSkill = share;
                TellSkill(PetPerk.MoreHp);
                break;
            case PetPerk.MoreAttack when BattleDice.Between(0, 99) > value:
                m_Struct.powerUp_PetSkillUp = share;
                TellSkill(PetPerk.MoreAttack);
                break;
            case PetPerk.OrangeGem:
                orangeExpDropPro = value;
                break;
            case PetPerk.OneGold:
                oneGoldDropPro = value;
                break;
            case PetPerk.Revive:
                petSkillReviveProbility = value;
                break;
            case PetPerk.ForgetMe:
                Repeat(type, RareCheckSeconds, () => CheckForgetMe(value));
                break;
            case PetPerk.QuickWeapons:
                Weapons.CdReduction_Pet(value * 0.01f);
                break;
            case PetPerk.Guard:
                Repeat(type, RareCheckSeconds, () => Guard(pet.lv * SharePerPetLevel, value));
                break;
            case PetPerk.ExtraCard:
                selectSkillAgainPro = value;
                break;
            case PetPerk.GunStuns:
                m_WeaponStruct.gunDizznessPro = value;
                m_WeaponStruct.gunDizznessTimes = AilmentSeconds;
                break;
            case PetPerk.TomeBleeds:
                m_WeaponStruct.bibleBleedPro = value;
                m_WeaponStruct.bibleBleedTimes = AilmentSeconds;
                break;
            case PetPerk.CrossSlows:
                m_WeaponStruct.crossSlownDownPro = value;
                m_WeaponStruct.crossSlownDownTimes = AilmentSeconds;
                break;
            case PetPerk.ClubShocks:
                m_WeaponStruct.club_shockPro = value;
                m_WeaponStruct.club_shockDamage = pet.lv * DamagePerPetLevel;
                break;
            case PetPerk.SickleHarvests:
                m_WeaponStruct.sickle_harvestPro = value;
                m_WeaponStruct.sickle_harvestDamage = pet.lv * DamagePerPetLevel;
                break;
            case PetPerk.BowCritical:
                m_WeaponStruct.bow_CritialPro = BowCriticalPercent;
                m_WeaponStruct.bow_CritialDamageNum = value;
                break;
        }
    }

    /// <summary>The name of the timer that counts to a pet skill's next try; none for a skill without one.</summary>
    public static string? TimerOf(PetPerk skill) =>
        skill switch
        {
            PetPerk.Heal => "PetSkillRecovery",
            PetPerk.BurstHeal => "PetSkillRecoveryTwo",
            PetPerk.ForgetMe => "PetSkillEntryForgetMe",
            PetPerk.Guard => "PetSkillEntryHurtDown",
            _ => null,
        };

    void Repeat(PetPerk skill, float seconds, Action check)
    {
        var timer = TimerOf(skill)!;
        Action again = null!;
        again = () =>
        {
            check();
            StartTimer(timer, seconds, again);
        };
        StartTimer(timer, seconds, again);
    }

    bool NeedsHelp() => HpShare < HalfHpShare && BattleDice.Percent(HealPercent);

    void HealByPet(int hp)
    {
        HealEffect();
        RecoveryHpReal(hp, isChecken: false);
    }

    void CheckHeal(int hp)
    {
        if (!NeedsHelp())
            return;
        HealByPet(hp);
        TellSkill(PetPerk.Heal);
    }

    void CheckBurstHeal(int hp)
    {
        if (!NeedsHelp())
            return;
        isPetSkillRecovery = true;
        StartTimer("PetSkillRecoveryUpdate", BurstHealSeconds, () => isPetSkillRecovery = false);
        HealInASecond();
        TellSkill(PetPerk.BurstHeal);

        void HealInASecond() => StartTimer("PetSkillRecoveryPerSeconds", time: 1, Heal);

        void Heal()
        {
            HealByPet(hp);
            if (isPetSkillRecovery)
                HealInASecond();
        }
    }

    // While it lasts, every hit kills at once.
    void CheckForgetMe(int chance)
    {
        if (!PetChance(chance, PetPerk.ForgetMe))
            return;
        SetForgetMe(true);
        StartTimer("StartForgetMe", ForgetMeSeconds, () => SetForgetMe(false));
    }

    void SetForgetMe(bool isOn)
    {
        isForgetMeState = isOn;
        forgetMeLook.Shown = isOn;
    }

    void Guard(float share, int seconds)
    {
        m_Struct.reduction_PetSkill = share;
        StartTimer("PetSkillEntryReduction", seconds, () => m_Struct.reduction_PetSkill = 0);
        TellSkill(PetPerk.Guard);
    }

    void CreatePetMode()
    {
        RemovePet();
        if (m_Pet == null)
            return;
        petMode = PetBehaviour.Template.Clone(Object.Parent);
        petMode.Show();
        _petBehaviour = petMode.Get<PetBehaviour>()!;
        _petBehaviour.InitPetData(Object);
    }

    void RemovePet()
    {
        petMode?.Destroy();
        petMode = null;
        _petBehaviour = null;
    }

    /// <summary>Lights the pet up, to show that one of its passive skills has worked.</summary>
    public void CreatePetSkillEffect() => _petBehaviour?.CreateEffect(PetFlash.Template);

    /// <summary>Rolls a chance in percent that a pet's skill gives, and tells the HUD when it comes true.</summary>
    public static bool PetChance(int chance, PetPerk skill)
    {
        if (chance <= 0 || !BattleDice.Percent(chance))
            return false;
        TellSkill(skill);
        return true;
    }

    /// <summary>Rolls whether an enemy leaves an orange gem in place of its own.</summary>
    public bool CheckOrangeExpDrop() => PetChance(orangeExpDropPro, PetPerk.OrangeGem);

    /// <summary>Rolls whether a kill pays one gold.</summary>
    public bool CheckOneGoldDrop() => PetChance(oneGoldDropPro, PetPerk.OneGold);

    /// <summary>Rolls whether a pick is followed by another.</summary>
    public bool CheckSelectSkillAgain() => PetChance(selectSkillAgainPro, PetPerk.ExtraCard);
}
