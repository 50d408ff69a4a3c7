namespace Protocol;

// States and kinds that replies name by number and that do not count like ClaimState.

/// <summary>The state of a weapon's bonus in the album, which opens when both of its other rewards are taken.</summary>
public static class AlbumBonusState
{
    public const int Open = 0;
    public const int Ready = 3;
    public const int Taken = 4;
}

/// <summary>The state of a reward of the daily challenge.</summary>
public static class DailyRewardState
{
    public const int Open = 0;
    public const int Taken = 1;
    public const int Ready = 2;
}

/// <summary>How a mail's attachments are claimed, as "mailsType".</summary>
public static class MailKind
{
    public const int GiftForVideo = 0;
    public const int Gift = 1;

    /// <summary>Text only: there is nothing to claim.</summary>
    public const int Note = 2;
}

/// <summary>What the next purchase of a gold pack costs.</summary>
public static class GoldPackState
{
    public const int Free = 1;
    public const int ForVideo = 2;
    public const int ForDiamonds = 3;
}

/// <summary>The state of today's surprise box, as "pickupStatus".</summary>
public static class SurpriseDayState
{
    public const int Ready = 1;
    public const int Taken = 2;

    /// <summary>Today's box is taken, but an earlier day was missed and can be made up for.</summary>
    public const int Missed = 3;
}

/// <summary>The state of a bargain box or of one of its companions, as "pickupState".</summary>
public static class BargainState
{
    public const int NotOffered = 0;
    public const int Offered = 1;
    public const int Gone = 2;
}
