using Tables;

namespace Game;

/// <summary>A hero's next step: whether it is a level or a grade, and what it costs.</summary>
public readonly struct HeroStep(int heroId)
{
    public PlayerDataMgr.HeroData Hero { get; } = Account.GetHeroData(heroId);
    public HeroInfo heroInfo { get; } = Config._heroConfig.GetInfo(heroId)!;
    public HeroLevelInfo? levelInfo => Config._heroLevelConfig.GetInfo(Hero.level);
    public int LevelLimit => heroInfo.levelLimit.At(Hero.gradeLevel - 1);

    /// <summary>The hero coins that the next level costs.</summary>
    public int LevelCost => levelInfo?.costNum ?? 0;

    /// <summary>The tokens that the next grade costs. The first grade unlocks the hero.</summary>
    public int NextCostNum => heroInfo.costNum.At(Hero.gradeLevel);
    public int curHeroPieceNum => Account.GetPieceNum(heroInfo.pieceId);

    public bool HasCoins => Account.GetCurHeroCoin >= LevelCost;
    public bool HasPieces => curHeroPieceNum >= NextCostNum;
    public bool CanLevel => Hero.isUnlocked && Hero.level < LevelLimit;
    public bool CanGrade => Hero.isUnlocked && Hero.level == LevelLimit && Hero.gradeLevel < heroInfo.heroGrade.Count;
    public bool IsFull => Hero.level == LevelLimit && Hero.gradeLevel == heroInfo.heroGrade.Count;
}
