namespace Protocol;

/// <summary>
/// What the game tells of a run with <see cref="ServerCommand.Result"/>. Each <see cref="RunEvent"/> sends some of it.
/// </summary>
/// <param name="fightType">A <see cref="FightType"/>.</param>
/// <param name="items">What was picked up.</param>
/// <param name="useSkill">The levels of the upgrades that were held, by their numbers as text.</param>
/// <param name="isPass">1 for a run that was won, else 0.</param>
/// <param name="maxChallenge">The difficulty of a challenge, else 0.</param>
/// <param name="qiDaoCnt">The level of Enums.RougeOptionsType.Region.</param>
/// <param name="fuShiCnt">The level of Enums.RougeOptionsType.SurroundGuard.</param>
/// <param name="yinBiShouCnt">The level of Enums.RougeOptionsType.BoringCrown.</param>
/// <param name="type">How a revive was paid for: a <see cref="PaidBy"/>.</param>
public sealed record RunInfo(
    int fightType = 0,
    int fightSecond = 0,
    int killCount = 0,
    int maxWave = 0,
    int stageId = 0,
    List<IdNum>? items = null,
    Dictionary<string, int>? useSkill = null,
    int isPass = 0,
    int maxChallenge = 0,
    int killBossCount = 0,
    int qiDaoCnt = 0,
    int fuShiCnt = 0,
    int yinBiShouCnt = 0,
    int goldNum = 0,
    int type = 0
);
