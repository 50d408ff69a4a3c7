using Engine;

namespace Game;

/// <summary>
/// What the hero page and the hero's card both show: stars, level, attack, HP, and the one button that leads on.
/// </summary>
public sealed class HeroFigures : Component
{
    public Label levelText,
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
        fullGo;
    public Picture gradeImage,
        unlockImage;

    /// <summary>
    /// Shows a hero's figures and his next step. With the gain, attack and HP also say what the next level adds.
    /// </summary>
    public void Show(HeroStep step, bool withGain)
    {
        var hero = step.Hero;
        levelText.Text = $"{hero.level}/{step.LevelLimit}";
        fillImage.Fill = (float)hero.level / step.LevelLimit;
        var next = withGain && hero.level < step.LevelLimit ? Config._heroLevelConfig.GetInfo(hero.level + 1) : null;
        attackText.Text = Figure(
            Account.CalculateHeroBasePower(hero.heroId),
            next?.hero_power - step.levelInfo?.hero_power
        );
        hpText.Text = Figure(Account.CalculateHeroBaseHp(hero.heroId), next?.hero_hp - step.levelInfo?.hero_hp);
        UIStarItem.Show(starList, hero.gradeLevel, step.heroInfo.heroGrade.Count);
        levelUpBtnGo.Shown = step.CanLevel;
        gradeBtnGo.Shown = step.CanGrade;
        unlockBtnGo.Shown = !hero.isUnlocked;
        levelUpBtnGo.Grey = !step.HasCoins;
        gradeBtnGo.Grey = !step.HasPieces;
        unlockBtnGo.Grey = !step.HasPieces;
        fullGo.Shown = step.IsFull;
        levelUpText.ShowCost(Account.GetCurHeroCoin, step.LevelCost);
        gradeText.ShowCost(step.curHeroPieceNum, step.NextCostNum);
        unlockText.ShowCost(step.curHeroPieceNum, step.NextCostNum);
        gradeImage.Sprite = Config._itemConfig.IconOf(step.heroInfo.pieceId);
        unlockImage.Sprite = gradeImage.Sprite;
    }

    static string Figure(int now, int? gain) =>
        Common.ConvertIntToString(now)
        + (gain is { } more ? $" (<color=#7FFF0B>+{Common.ConvertIntToString(more)}</color>)" : "");
}
