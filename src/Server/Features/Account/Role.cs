using Protocol;
using Tables;

namespace Server;

/// <summary>The account's dates, level and guides.</summary>
public sealed class RoleState
{
    /// <summary>When the account was made, and when the game was last heard of.</summary>
    public DateTimeOffset Registered,
        Seen;

    /// <summary>The account's level.</summary>
    public int Level = 1;

    public int DiamondsToDouble = -1; // those of the last level-up; -1 once a video has doubled them

    /// <summary>The finished guides, as the game wrote them.</summary>
    public string Guide = "";

    /// <summary>The features whose gift for a video is taken.</summary>
    public List<int> Modules = [];
}

/// <summary>The account's level, its guides and its keep-alive.</summary>
public sealed class Role(Player player) : Feature(player)
{
    const int LongestGuide = 2000;

    RoleState State => player.Get<RoleState>();

    public void UpdatePing() => State.Seen = Now;

    public RoleLevelUpReply RoleLevelUp()
    {
        var level = Tables._levelConfig.GetInfo(State.Level);
        if (level == null || Bag.Have(Item.Experience) < level.exp)
            return new([], addLv: 0);

        Bag.Take(Item.Experience, level.exp);
        State.Level++;
        var rewards = Bag.Gain(level.passAward);
        State.DiamondsToDouble = rewards.Where(reward => reward.id == Item.Diamonds).Sum(reward => reward.num);
        return new(rewards.ConvertAll(Reward), addLv: 1);
    }

    public GetLevelUpDoubleDiamondReply GetLevelUpDoubleDiamond()
    {
        Require(State.DiamondsToDouble >= 0, ServerError.NothingToDo);
        var rewards = Bag.Gain([new IdNum(Item.Diamonds, State.DiamondsToDouble)]);
        State.DiamondsToDouble = -1;
        Progress.Count(TaskKind.Videos);
        return new(rewards.ConvertAll(Reward));
    }

    static LevelReward Reward(IdNum item) => new(item.id, item.num);

    // The game sends the whole list each time. Two lists may overtake each other, so the longer one holds.
    public void SendGuideData(string newUserGuide)
    {
        Require(
            newUserGuide.Length <= LongestGuide && newUserGuide.All(c => char.IsAsciiDigit(c) || c == ','),
            ServerError.Unreadable
        );
        if (newUserGuide.Length > State.Guide.Length)
            State.Guide = newUserGuide;
    }

    // The server's own amount counts, whatever the request names.
    public GetModuleVedioRewardReply GetModuleVedioReward(int moduleId)
    {
        Require(Enum.IsDefined((Enums.GameModuleType)moduleId), ServerError.NoSuchId);
        Require(!State.Modules.Contains(moduleId), ServerError.NothingToDo);
        State.Modules.Add(moduleId);
        Progress.Count(TaskKind.Videos);
        return new(Bag.Gain(Item.Diamonds, player.Server.Lists.ModuleDiamonds)[0]);
    }
}
