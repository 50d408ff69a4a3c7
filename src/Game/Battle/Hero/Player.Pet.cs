using Engine;

namespace Game;

// What the fighting pet's skills do for the hero.
public sealed partial class Player
{
    public int orangeExpDropPro,
        oneGoldDropPro,
        petSkillReviveProbility,
        selectSkillAgainPro; // percent

    SceneObject? petMode;
    bool isForgetMeState,
        isPetSkillRecovery;

    static void TellSkill(int type) => Run.OnSkillReleaseClickAction.Raise(type);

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
                    PetSkillEntry_OnStartClick(skill.skillTypeId, skill.addValue, pet);
        }
        BattleScreens.StartInitInfo();
    }

    void PetSkillEntry_OnStartClick(int type, int value, PetDataMgr.PetRecord pet)
    {
        var (s, w) = (m_Struct, m_WeaponStruct);
        var share = (Config._petConfig.GetInfo(pet.petId)?.lvLimit ?? 0) * 0.001f;
        switch (type)
        {
            case 1:
                CheckHeal(value * pet.lv);
                break;
            case 2:
                CheckBurstHeal(value * pet.lv);
                break;
            // The table holds the chance to miss.
            case 3 when Draw() > value:
                s.hpUp_PetSkill = share;
                TellSkill(3);
                break;
            case 4 when Draw() > value:
                s.powerUp_PetSkillUp = share;
                TellSkill(4);
                break;
            case 5:
                orangeExpDropPro = value;
                break;
            case 6:
                oneGoldDropPro = value;
                break;
            case 7:
                petSkillReviveProbility = value;
                break;
            case 8:
                CheckForgetMe(value);
                break;
            case 9:
                Weapons.CdReduction_Pet(value * 0.01f);
                break;
            case 10:
                CheckHurtDown(pet.lv * 0.001f, value);
                break;
            case 11:
                selectSkillAgainPro = value;
                break;
            case 12:
                w.gunDizznessPro = value;
                w.gunDizznessTimes = 2;
                break;
            case 13:
                w.bibleBleedPro = value;
                w.bibleBleedTimes = 2;
                break;
            case 14:
                w.crossSlownDownPro = value;
                w.crossSlownDownTimes = 2;
                break;
            case 15:
                w.club_shockPro = value;
                w.club_shockDamage = pet.lv * 5;
                break;
            case 16:
                w.sickle_harvestPro = value;
                w.sickle_harvestDamage = pet.lv * 5;
                break;
            case 17:
                w.bow_CritialPro = 10;
                w.bow_CritialDamageNum = value;
                break;
        }
    }

    bool NeedsHelp() => m_Struct.curHp < m_Struct.GetTotalHp() * 0.5f && Draw() < 30;

    void CheckHeal(int hp) =>
        StartTimer(
            "PetSkillRecovery",
            10,
            () =>
            {
                if (NeedsHelp())
                {
                    HealEffect();
                    RecoveryHpReal(hp, false);
                    TellSkill(1);
                }
                CheckHeal(hp);
            }
        );

    void CheckBurstHeal(int hp) =>
        StartTimer(
            "PetSkillRecoveryTwo",
            10,
            () =>
            {
                if (NeedsHelp())
                {
                    isPetSkillRecovery = true;
                    StartTimer("PetSkillRecoveryUpdate", 5, () => isPetSkillRecovery = false);
                    HealEachSecond();
                    TellSkill(2);
                }
                CheckBurstHeal(hp);

                void HealEachSecond() =>
                    StartTimer(
                        "PetSkillRecoveryPerSeconds",
                        1,
                        () =>
                        {
                            HealEffect();
                            RecoveryHpReal(hp, false);
                            if (isPetSkillRecovery)
                                HealEachSecond();
                        }
                    );
            }
        );

    // For a while every hit may kill at once.
    void CheckForgetMe(int chance) =>
        StartTimer(
            "PetSkillEntryForgetMe",
            60,
            () =>
            {
                if (Draw() < chance)
                {
                    isForgetMeState = true;
                    ForgetMe.Show();
                    StartTimer(
                        "StartForgetMe",
                        15,
                        () =>
                        {
                            isForgetMeState = false;
                            ForgetMe.Hide();
                        }
                    );
                    TellSkill(8);
                }
                CheckForgetMe(chance);
            }
        );

    void CheckHurtDown(float share, int seconds) =>
        StartTimer(
            "PetSkillEntryHurtDown",
            60,
            () =>
            {
                m_Struct.reduction_PetSkill = share;
                StartTimer("PetSkillEntryReduction", seconds, () => m_Struct.reduction_PetSkill = 0);
                TellSkill(10);
                CheckHurtDown(share, seconds);
            }
        );

    void CreatePetMode()
    {
        petMode?.Destroy();
        petMode = null;
        if (m_Pet == null)
            return;
        petMode = PetBehaviour.Template.Clone(Object.Parent);
        petMode.Show();
        petMode.Get<PetBehaviour>()!.InitPetData(Object);
    }

    // One of its quiet skills has come true.
    public void CreatePetSkillEffect() =>
        petMode
            ?.Get<PetBehaviour>()!
            .CreateEffect(
                BattleTemplates.Instance.Get("petflash", static flash => flash.Add(new Effect { Name = "petflash" }))
            );

    // Tells the HUD when one of the pet's skills comes true.
    public static bool PetChance(int chance, int skill)
    {
        if (chance == 0 || Draw() >= chance)
            return false;
        TellSkill(skill);
        return true;
    }

    public bool CheckOrangeExpDrop() => PetChance(orangeExpDropPro, 5);

    public bool CheckOneGoldDrop() => PetChance(oneGoldDropPro, 6);

    public bool CheckSelectSkillAgain() => PetChance(selectSkillAgainPro, 11);
}
