namespace Tables;

/// <summary>
/// When each feature opens: as soon as the player's highest open stage has this number. Stages count through all
/// chapters, so 4 is "2-1" and opens when "1-3" is passed.
/// </summary>
public static class OpenFrom
{
    // The tabs of the main window.
    public const int Shop = 2;
    public const int Gear = 2;
    public const int Talents = 2;
    public const int Heroes = GameParam.UnLockChapter_Hero + 1;
    public const int Pets = GameParam.UnLockChapter_Pet + 1;

    // Other ways to play.
    public const int Challenges = 7;
    public const int DailyChallenge = 10;
    public const int BoxStages = 10;

    // During a run.
    public const int HelpButtons = 2;

    /// <summary>New cards for a video, and one more level after a pick.</summary>
    public const int CardOffers = 2;
    public const int Revive = 3;
    public const int SecretShop = 3;

    /// <summary>The question whether to go on with a run that was left in the middle.</summary>
    public const int Resume = 3;
    public const int PowerUp = 4;
    public const int SpeedUp = 5;

    // Rewards for playing.
    public const int SevenDays = 2;
    public const int IdleLoot = 3;
    public const int SignIn = 3;
    public const int Tasks = 4;
    public const int QuickEarnings = 4;
    public const int Pass = GameParam.UnLockChapter_Pass + 1;

    // Offers.
    public const int FirstGift = 2;
    public const int MonthCards = 3;
    public const int NewPlayerPacks = 3;
    public const int TimeGifts = 3;
    public const int Fund = 5;
    public const int Bank = 5;
    public const int PiggyBank = 5;
    public const int Gifts = 6;
    public const int Events = GameParam.UnLockChapter_Events + 1;
    public const int TrialGear = 10;

    // What comes up by itself later than its feature opens.
    public const int FirstGiftPopup = 3;
    public const int MergeGuide = 3;
    public const int RatingPopup = 3;
    public const int ChapterGiftPopup = 4;
    public const int MonthCardPopup = 6;
}
