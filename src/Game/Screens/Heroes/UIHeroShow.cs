using Engine;
using Tables;

namespace Game;

/// <summary>
/// The card on which a hero is unlocked, raised level by level, and promoted when his levels run out.
/// </summary>
public sealed class UIHeroShow : Component
{
    const float EffectSeconds = 1;

    public Label nameText;
    public HeroFigures figures;
    public Element effectGo;
    public List<UIHeroGradeSkillItem> skillList;
    public ModelPicture modeParent;

    [NonSerialized]
    int curHeroId = Item.FirstHero;

    [NonSerialized]
    Routine effect;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    HeroStep Step => new(curHeroId);

    protected override void Enabled() => Hear(Account.OnSkinInfoRefreshAction, RefreshShow);

    /// <summary>Shows the hero to whom a skin belongs, wearing it.</summary>
    public void RefreshHeroInfo(int skinId)
    {
        if (Config._HeroSkinConfig.GetInfo(skinId) is not { } skin)
            return;
        curHeroId = skin.heroId;
        effectGo.Hide();
        RefreshShow();
        modeParent.ShowHero(curHeroId, skinId);
    }

    public void RefreshShow()
    {
        var step = Step;
        var skills = step.heroInfo.skillList;
        nameText.TextId = step.heroInfo.nameId;
        figures.Show(step, withGain: true);
        for (var i = 0; i < skillList.Count; i++)
        {
            skillList[i].Object.Shown = i < skills.Count;
            if (i < skills.Count)
                skillList[i].InitDataShow(i + 1, skills[i], i < step.Hero.gradeLevel);
        }
    }

    public void Btn_OnUnLockedClick()
    {
        var id = curHeroId;
        if (Step is { Hero.isUnlocked: false, HasPieces: true })
            claim.Send((host, cb) => Send.HeroUnlocked_Normal(host, cb, id), reply => RefreshLevelUpGrade(id, reply));
    }

    public void Btn_OnLvelUpGradeClick()
    {
        var id = curHeroId;
        if (Step is { CanGrade: true, HasPieces: true, Hero.gradeLevel: <= HeroRules.LastRaisedGrade })
            claim.Send((host, cb) => Send.HeroSkinLevelUp_Grade(host, cb, id), reply => RefreshLevelUpGrade(id, reply));
    }

    public void Btn_OnLevelUpNormalClick()
    {
        var id = curHeroId;
        if (Step is { CanLevel: true, HasCoins: true })
            claim.Send(
                (host, cb) => Send.HeroSkinLevelUp_Small(host, cb, id),
                reply =>
                {
                    Account.BookHeroLevel(id, reply);
                    LevelUpEffect();
                }
            );
    }

    void RefreshLevelUpGrade(int heroId, Json reply)
    {
        Account.BookHeroGrade(heroId, reply);
        LevelUpEffect();
    }

    void LevelUpEffect()
    {
        if (!IsActive)
            return;
        effect.Stop();
        effect = this.Flash(effectGo, EffectSeconds);
        Sounds.PlayerSoundEffect("gearup", 1);
    }
}
