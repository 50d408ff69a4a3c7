namespace Protocol;

/// <summary>
/// The whole account. Answers <see cref="ServerCommand.Game_Register"/> and <see cref="ServerCommand.Game_RegisterNew"/>.
/// Whatever a <see cref="SignInDataReply"/> tells is in it too and explained there, so it can also be read as one.
/// </summary>
/// <param name="skillCnt">The talent points.</param>
/// <param name="xBoxKeyCnt">The keys of the star chest.</param>
/// <param name="expr">The experience towards the next level.</param>
/// <param name="talent">The talents that are learned.</param>
/// <param name="id">The number of the account.</param>
/// <param name="avatar">The item id of the avatar; 0 until one is chosen.</param>
/// <param name="avatarFrame">The item id of the avatar's frame; 0 until one is chosen.</param>
/// <param name="nickNameUpdateTime">When the name was last changed.</param>
/// <param name="strength">The stamina.</param>
/// <param name="strengthSeconds">The seconds until the next point of stamina; 0 while it is full.</param>
/// <param name="cntWuQiQuan">The blueprints for weapons.</param>
/// <param name="cntXiangLianQuan">The blueprints for necklaces.</param>
/// <param name="cntShouTaoQuan">The blueprints for gloves.</param>
/// <param name="cntYiFuQuan">The blueprints for clothes.</param>
/// <param name="cntYaoDaiQuan">The blueprints for belts.</param>
/// <param name="cntXieZiQuan">The blueprints for shoes.</param>
/// <param name="day7TaskRemainTime">The seconds that the first seven days have left.</param>
/// <param name="newUserGuide">The finished guides, as the game wrote them.</param>
/// <param name="sBoxContinueSeconds">The seconds that the star chest has left.</param>
/// <param name="socketServer">The address of the socket on which paid goods are delivered.</param>
/// <param name="httpServer">The address of all further commands.</param>
/// <param name="serverGroup">The group of tables and assets that the account plays with.</param>
/// <param name="storyId">The last story that was told.</param>
/// <param name="tujian">The album of weapons.</param>
/// <param name="boxActivityStart">When the surprise box's event begins.</param>
/// <param name="firstRechargeState">The <see cref="ClaimState"/> of the gift for the first purchase.</param>
/// <param name="moduleIdList">The features whose gift for a video is taken.</param>
public sealed record SignInReply(
    int gold,
    int diamonds,
    int silverKeyCnt,
    int goldKeyCnt,
    int skillCnt,
    int xBoxKeyCnt,
    int petBoxKey,
    int expr,
    int lv,
    SignInStages stage,
    List<int> talent,
    string id,
    int avatar,
    int avatarFrame,
    string nickName,
    ServerTime nickNameUpdateTime,
    int nickNameUpdateTimes,
    ServerTime registerTime,
    int maxStrength,
    int strength,
    int strengthSeconds,
    int buyStrengthAdCnt,
    int buyDiamondCnt,
    List<GearPiece> equipment,
    int cntWuQiQuan,
    int cntXiangLianQuan,
    int cntShouTaoQuan,
    int cntYiFuQuan,
    int cntYaoDaiQuan,
    int cntXieZiQuan,
    int day7TaskRemainTime,
    string newUserGuide,
    int sBoxContinueSeconds,
    int dayNum,
    int state,
    string socketServer,
    string httpServer,
    string session,
    string serverGroup,
    int storyId,
    List<KnownSkill> tujian,
    TimedBoxesReply boxStage,
    TrialState tryEqt,
    ServerTime boxActivityStart,
    ServerTime boxActivityEnd,
    SurpriseDaysReply openReward,
    InsidePowerUpReply temporaryEnhance,
    int firstRechargeState,
    List<int> moduleIdList
);

/// <summary>What is new with each day. Answers <see cref="ServerCommand.SignInData"/>.</summary>
/// <param name="dayNum">The day of the reward calendar, from 1.</param>
/// <param name="state">1 once the reward of the calendar's day is taken, else 0.</param>
/// <param name="buyStrengthAdCnt">How often stamina can still be had for a video today.</param>
/// <param name="buyDiamondCnt">How often it can still be bought for diamonds today.</param>
/// <param name="tryEqt">Today's piece on trial.</param>
public sealed record SignInDataReply(
    int dayNum,
    int state,
    int buyStrengthAdCnt,
    int buyDiamondCnt,
    TimedBoxesReply boxStage,
    TrialState tryEqt,
    SurpriseDaysReply openReward,
    InsidePowerUpReply temporaryEnhance
);
