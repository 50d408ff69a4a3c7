namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetBoxStageListData"/>.</summary>
/// <param name="maxStage">The next stage to pass. After the last one it is the number behind it.</param>
/// <param name="freeMopUpCnt">Today's free sweeps.</param>
/// <param name="adsMopUpCnt">Today's sweeps for a video.</param>
/// <param name="mopUpCnt">Today's sweeps for diamonds.</param>
public sealed record GetBoxStageListDataReply(
    int maxStage,
    List<BoxStageBest> stageList,
    int freeMopUpCnt,
    int adsMopUpCnt,
    int mopUpCnt
);

/// <summary>The best figures of one box stage.</summary>
public sealed record BoxStageBest(int stageId, int maxWave, int maxFightSecond, int killCount);

/// <summary>Answers <see cref="ServerCommand.GetBoxStageStarData"/>.</summary>
public sealed record GetBoxStageStarDataReply(List<BoxStageStar> tasks);

/// <summary>How far the task of one star is.</summary>
/// <param name="state">A <see cref="ClaimState"/>.</param>
/// <param name="value">How much of it is done.</param>
public sealed record BoxStageStar(int id, int state, int value);

/// <summary>Answers <see cref="ServerCommand.StartBoxStageFight"/> with the boxes that the run can win.</summary>
public sealed record StartBoxStageFightReply(List<WinnableBox> boxList);

/// <summary>A box of this kind.</summary>
public sealed record WinnableBox(int id);

/// <summary>Answers <see cref="ServerCommand.ResultBoxStageFight"/>.</summary>
public sealed record ResultBoxStageFightReply(List<WonBox> boxList);

/// <summary>Answers <see cref="ServerCommand.BoxStageMopUp"/>.</summary>
/// <param name="consumeList">The price, if it was paid with diamonds.</param>
public sealed record BoxStageMopUpReply(List<WonBox> boxList, List<IdNum> consumeList);

/// <summary>A won box: its kind and its unique id.</summary>
public sealed record WonBox(int boxId, string boxInsId);

/// <summary>Answers <see cref="ServerCommand.PetPrivilegeData"/>.</summary>
/// <param name="activated">Whether the player has the pet licence now.</param>
/// <param name="paidDate">When it was bought; none without it.</param>
/// <param name="dailyPicked">Whether its box of today is taken.</param>
public sealed record PetPrivilegeDataReply(bool activated, ServerTime paidDate, bool dailyPicked);
