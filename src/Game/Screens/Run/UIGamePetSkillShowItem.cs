using Engine;

namespace Game;

/// <summary>A passive skill of the fighting pet: it glows while it works, and shows when the next try comes.</summary>
public sealed class UIGamePetSkillShowItem : Component
{
    const int Heal = 1,
        SlowHeal = 2,
        ForgetMe = 8,
        HurtDown = 10,
        LastType = 17,
        MoreHealth = 3,
        MoreAttack = 4,
        QuickWeapons = 9;
    const float HealEvery = 10,
        Flash = .75f;

    public Picture iconImage,
        fillImage;
    public Element cdGo,
        effectKeepGo,
        maskGo;
    public Label fillText;

    [NonSerialized]
    int m_SkillId,
        m_SkillTypeId = 1,
        m_Index,
        shownSeconds;

    [NonSerialized]
    float cdTime,
        totalTime = 1;

    [NonSerialized]
    bool isSkillActive;

    [NonSerialized]
    readonly List<TimerItem> timerList = [];

    // The hero's timer that counts to the skill's next try.
    static string? TimerOf(int type) =>
        type switch
        {
            Heal => "PetSkillRecovery",
            SlowHeal => "PetSkillRecoveryTwo",
            ForgetMe => "PetSkillEntryForgetMe",
            HurtDown => "PetSkillEntryHurtDown",
            _ => null,
        };

    // The seconds that a skill glows after it has fired; 0 for those that work all through the run.
    static float GlowOf(int type) =>
        type switch
        {
            MoreHealth or MoreAttack or QuickWeapons => 0,
            SlowHeal => 5,
            ForgetMe => 15,
            HurtDown => 10,
            >= Heal and <= LastType => Flash,
            _ => 0,
        };

    protected override void Enabled()
    {
        timerList.Clear();
        Hear(Run.OnSkillReleaseClickAction, OnSkillTriggerClick);
    }

    public void OnInitData(int skillId, int iIndex)
    {
        m_SkillId = skillId;
        m_Index = iIndex;
        if (skillId == 0 || Config._petSkillConfig.GetInfo(skillId) is not { } row)
            return;
        isSkillActive = Pets.GetFightingPetSkillList().Contains(skillId);
        effectKeepGo.Hide();
        cdGo.Hide();
        maskGo.Shown = !isSkillActive;
        m_SkillTypeId = row.skillTypeId;
        iconImage.Sprite = row.iconName;
        StartInfo();
    }

    /// <summary>Shows which of the pet's lasting gifts the hero got; called again once they have been rolled.</summary>
    public void StartInfo()
    {
        if (!isSkillActive)
            return;
        switch (m_SkillTypeId)
        {
            case Heal or SlowHeal:
                cdGo.Show();
                totalTime = HealEvery;
                break;
            case MoreHealth:
                ShowGift(Hero.m_Struct.hpUp_PetSkill > 0);
                break;
            case MoreAttack:
                ShowGift(Hero.m_Struct.powerUp_PetSkillUp > 0);
                break;
            case QuickWeapons:
                effectKeepGo.Shown = Weapons.cdReduction_pet > 0;
                break;
        }
    }

    void ShowGift(bool isThere)
    {
        effectKeepGo.Shown = isThere;
        maskGo.Shown = !isThere;
    }

    protected override void Frame()
    {
        if (m_SkillId == 0 || !isSkillActive)
            return;
        if (TimerOf(m_SkillTypeId) is { } timer)
            ShowRest(Hero.GetCDTime(timer));
        timerList.Run(Clock.Delta);
    }

    void ShowRest(float seconds)
    {
        cdTime = seconds;
        fillImage.Fill = 1 - cdTime / totalTime;
        var whole = (int)MathF.Round(cdTime);
        if (whole == shownSeconds)
            return;
        shownSeconds = whole;
        fillText.ShowNumber(whole);
    }

    public void OnSkillTriggerClick(int skillTypeId)
    {
        if (skillTypeId != m_SkillTypeId || !isSkillActive)
            return;
        Hero.CreatePetSkillEffect();
        if (GlowOf(skillTypeId) is not (> 0 and var seconds))
            return;
        effectKeepGo.Show();
        StartTimer(skillTypeId.ToString(NumberText.Plain), seconds, effectKeepGo.Hide);
    }

    public void StartTimer(string name, float time, Action cb) => timerList.Start(name, time, cb);

    public void EndTimer(string name) => timerList.End(name);

    /// <summary>The seconds left of the icon's own timer of that name; 0 when it does not run.</summary>
    public float GetCDTime(string name) => timerList.Left(name);

    public void Btn_OnShowClick()
    {
        if (m_SkillId == 0 || Config._petSkillConfig.GetInfo(m_SkillId) is not { } row)
            return;
        PlayWindow.Instance.ShowDesHint(
            new(iconImage, Texts.Lookup(row.nameId), Texts.Format(row.mesId, row.addValue))
        );
    }
}
