using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>The timed boxes and the golden egg, in the reply to a sign-in.</summary>
/// <param name="lvUpCnt">How many boxes were made better today.</param>
/// <param name="adsFastCnt">How often a box was hurried along today.</param>
/// <param name="baodiBoxId">The kind of the promised box.</param>
/// <param name="baodiCnt">How many other boxes come before the promised one.</param>
/// <param name="boxList">The boxes that the player holds, in the order of their slots.</param>
/// <param name="eggCnt">The egg's energy.</param>
/// <param name="eggRefreshSeconds">The seconds until the egg's period ends.</param>
/// <param name="openEggCnt">How often the egg has hatched in this period.</param>
public sealed record TimedBoxesReply(
    int lvUpCnt,
    int adsFastCnt,
    int baodiBoxId,
    int baodiCnt,
    List<HeldBox> boxList,
    int eggCnt,
    int eggRefreshSeconds,
    int openEggCnt
);

/// <summary>A timed box that the player holds.</summary>
/// <param name="boxId">Its kind, as an item id.</param>
/// <param name="boxInsId">The unique id of this very box.</param>
/// <param name="state">A <see cref="TimeBoxState"/>.</param>
/// <param name="completeSeconds">The seconds until the box is ready; -1 before it is started.</param>
/// <param name="lvUp">How often the box was made better.</param>
public sealed record HeldBox(int boxId, string boxInsId, int state, int completeSeconds, int lvUp);

/// <summary>Answers <see cref="ServerCommand.StageBoxOperate"/>.</summary>
/// <param name="items">What an opened box held.</param>
/// <param name="payDiamond">The diamonds that opening a box before its time has cost.</param>
/// <param name="box">What has become of a box that stays in its slot.</param>
public sealed record StageBoxOperateReply(
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] List<IdNum>? items = null,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] int? payDiamond = null,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] HeldBox? box = null
);

/// <summary>Answers <see cref="ServerCommand.OpenGoldEgg"/> with the pet that has hatched.</summary>
public sealed record OpenGoldEggReply(IdNum addItems);
