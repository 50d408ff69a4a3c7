using Engine;

namespace Game;

// One hero, and the step that makes him stronger: unlocked, raised by levels, at the end of these by a grade.
public sealed class UIHeroShow : Component
{
    const int HighestGradeUp = 5;
    const float EffectSeconds = 1;

    public Label nameText,
        levelText,
        attackText,
        hpText,
        levelUpText,
        gradeText,
        unlockText;
    public Bar fillImage;
    public List<UIStarItem> starList;
    public Element levelUpBtnGo,
        gradeBtnGo,
        unlockBtnGo,
        fullGo,
        effectGo;
    public Picture gradeImage,
        unlockImage;
    public List<UIHeroGradeSkillItem> skillList;
    public ModelPicture modeParent;

    [NonSerialized]
    int curHeroId = 401;

    [NonSerialized]
    Routine effect;

    [NonSerialized]
    WebRequest request = WebRequest.None;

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
        var step = new HeroStep(curHeroId);
        var hero = step.Hero;
        nameText.TextId = step.Row.nameId;
        levelText.Text = $"{hero.level}/{step.LevelLimit}";
        fillImage.Fill = (float)hero.level / step.LevelLimit;
        var next = hero.level < step.LevelLimit ? Config._heroLevelConfig.GetInfo(hero.level + 1) : null;
        attackText.Text = Figure(Account.CalculateHeroBasePower(curHeroId), next?.hero_power - step.Level?.hero_power);
        hpText.Text = Figure(Account.CalculateHeroBaseHp(curHeroId), next?.hero_hp - step.Level?.hero_hp);
        UIStarItem.Show(starList, hero.gradeLevel, step.Row.heroGrade.Count);
        levelUpBtnGo.Shown = step.CanLevel;
        gradeBtnGo.Shown = step.CanGrade;
        unlockBtnGo.Shown = !hero.isUnlocked;
        fullGo.Shown = step.IsFull;
        levelUpText.ShowCost(Account.GetCurHeroCoin, step.LevelCost);
        gradeText.ShowCost(step.Pieces, step.GradeCost);
        unlockText.ShowCost(step.Pieces, step.GradeCost);
        gradeImage.Sprite = unlockImage.Sprite = step.PieceIcon;
        for (var i = 0; i < skillList.Count; i++)
        {
            skillList[i].Object.Shown = i < step.Row.skillList.Count;
            if (i < step.Row.skillList.Count)
                skillList[i].InitDataShow(i + 1, step.Row.skillList[i], i < hero.gradeLevel);
        }
    }

    // With what the next level adds.
    static string Figure(int now, int? gain) =>
        Common.ConvertIntToString(now)
        + (gain is { } more ? $" (<color=#7FFF0B>+{Common.ConvertIntToString(more)}</color>)" : "");

    void Ask(Func<Action<Json>, int, WebRequest> send, string reason, Action<int> book)
    {
        if (request.IsRunning)
            return;
        var id = curHeroId;
        request = send(
            reply =>
            {
                Items.Spend(reply["items"], reason);
                book(id);
                if (!IsActive)
                    return;
                RefreshShow();
                effect.Stop();
                effect = this.Flash(effectGo, EffectSeconds);
                Sounds.PlayerSoundEffect("gearup", 1);
            },
            id
        );
    }

    public void Btn_OnUnLockedClick()
    {
        var step = new HeroStep(curHeroId);
        if (!step.Hero.isUnlocked && step.Pieces >= step.GradeCost)
            Ask((cb, id) => Send.HeroUnlocked_Normal(Host, cb, id), "HeroGradeUp", Account.HeroSkinLevelUpGrade);
    }

    public void Btn_OnLvelUpGradeClick()
    {
        var step = new HeroStep(curHeroId);
        if (step.CanGrade && step.Hero.gradeLevel <= HighestGradeUp && step.Pieces >= step.GradeCost)
            Ask((cb, id) => Send.HeroSkinLevelUp_Grade(Host, cb, id), "HeroGradeUp", Account.HeroSkinLevelUpGrade);
    }

    public void Btn_OnLevelUpNormalClick()
    {
        var step = new HeroStep(curHeroId);
        if (step.CanLevel && Account.GetCurHeroCoin >= step.LevelCost)
            Ask((cb, id) => Send.HeroSkinLevelUp_Small(Host, cb, id), "HeroLevelUp", Account.HeroSkinLevelUp_Normal);
    }
}
