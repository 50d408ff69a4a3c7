global using static Game.Basics;
using Engine;

namespace Game;

/// <summary>Plain words for what every folder of the game uses.</summary>
public static class Basics
{
    /// <summary>Every table of the game.</summary>
    public static ConfigAssetsMgr Config => ConfigAssetsMgr.Instance;

    /// <summary>The single numbers of the game: limits, prices, durations.</summary>
    public static Tables.CommonInfo Settings => Config.GetCommonParam();

    /// <summary>What is kept on this device.</summary>
    public static AppData Save => AppData.Instance;

    /// <summary>The switches and addresses of this build.</summary>
    public static CommonParam Build => CommonParam.Instance;

    /// <summary>Texts by their id, in the player's language.</summary>
    public static LanguageMgr Language => LanguageMgr.Instance;

    /// <summary>Plays sounds and music by their kind.</summary>
    public static SoundSys Sounds => SoundSys.Instance;

    /// <summary>The player's switches for music, effects and vibration.</summary>
    public static SoundManager Switches => SoundManager.Instance;

    /// <summary>Hands out and takes back the battle's objects.</summary>
    public static PoolManager Pool => PoolManager.Instance;

    /// <summary>Whether a run is being played, and the speed of game time.</summary>
    public static GameManager GameState => GameManager.Instance;

    /// <summary>Named countdowns that tell every second.</summary>
    public static TimeUpdate Countdowns => TimeUpdate.Instance;

    /// <summary>Chance for the rules of a run: the same seed gives the same battle.</summary>
    public static Dice BattleDice => Chances.Instance.Battle;

    /// <summary>Chance for sparks and shakes, which must not move the rules' dice.</summary>
    public static Dice LookDice => Chances.Instance.Looks;

    /// <summary>Chance for the screens.</summary>
    public static Dice ScreenDice => Chances.Instance.Screens;
}
