using Tables;

namespace Game;

/// <summary>A hero's next step: whether it is a level or a grade, and what it costs.</summary>
public readonly struct HeroStep(int heroId)
{
    /// <summary>How far the player is with the hero.</summary>
    public PlayerDataMgr.HeroData Hero { get; } = Account.GetHeroData(heroId);

    /// <summary>The hero's row in his table.</summary>
    public HeroInfo heroInfo { get; } = Config._heroConfig.GetInfo(heroId)!;

    /// <summary>The row of his present level.</summary>
    public HeroLevelInfo? levelInfo => Config._heroLevelConfig.GetInfo(Hero.level);

    /// <summary>The highest level that his grade allows.</summary>
    public int LevelLimit => heroInfo.levelLimit.At(Hero.gradeLevel - 1);

    /// <summary>The hero coins that the next level costs.</summary>
    public int LevelCost => levelInfo?.costNum ?? 0;

    /// <summary>The tokens that the next grade costs. The first grade unlocks the hero.</summary>
    public int NextCostNum => heroInfo.costNum.At(Hero.gradeLevel);

    /// <summary>How many of his tokens the player has.</summary>
    public int curHeroPieceNum => Account.GetPieceNum(heroInfo.pieceId);

    /// <summary>Whether the next level can be paid for.</summary>
    public bool HasCoins => Account.GetCurHeroCoin >= LevelCost;

    /// <summary>Whether the next grade can be paid for.</summary>
    public bool HasPieces => curHeroPieceNum >= NextCostNum;

    /// <summary>Whether his next step is a level.</summary>
    public bool CanLevel => Hero.isUnlocked && Hero.level < LevelLimit;

    /// <summary>Whether his next step is a grade.</summary>
    public bool CanGrade => Hero.isUnlocked && Hero.level == LevelLimit && Hero.gradeLevel < heroInfo.heroGrade.Count;

    /// <summary>Whether he has his last level and his last grade.</summary>
    public bool IsFull => Hero.level == LevelLimit && Hero.gradeLevel == heroInfo.heroGrade.Count;
}
