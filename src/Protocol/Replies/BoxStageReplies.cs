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
/// <param name="value">How much of the task is done.</param>
public sealed record BoxStageStar(int id, int state, int value);

/// <summary>Answers <see cref="ServerCommand.StartBoxStageFight"/> with the boxes that the run can win.</summary>
public sealed record StartBoxStageFightReply(List<WinnableBox> boxList);

/// <summary>A box that a run can win.</summary>
/// <param name="id">Its kind, as an item id.</param>
public sealed record WinnableBox(int id);

/// <summary>Answers <see cref="ServerCommand.ResultBoxStageFight"/>.</summary>
public sealed record ResultBoxStageFightReply(List<WonBox> boxList);

/// <summary>Answers <see cref="ServerCommand.BoxStageMopUp"/>.</summary>
/// <param name="consumeList">The diamonds that the sweep has cost, if any.</param>
public sealed record BoxStageMopUpReply(List<WonBox> boxList, List<IdNum> consumeList);

/// <summary>A box that was won.</summary>
/// <param name="boxId">Its kind, as an item id.</param>
/// <param name="boxInsId">The unique id of this very box.</param>
public sealed record WonBox(int boxId, string boxInsId);

/// <summary>Answers <see cref="ServerCommand.PetPrivilegeData"/>.</summary>
/// <param name="activated">Whether the player has the pet licence now.</param>
/// <param name="paidDate">When the licence was bought; 0 without one.</param>
/// <param name="dailyPicked">Whether the licence's box of today is taken.</param>
public sealed record PetPrivilegeDataReply(bool activated, ServerTime paidDate, bool dailyPicked);
