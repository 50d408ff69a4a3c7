using Protocol;
using Tables;

namespace Server;

/// <summary>How often the player has done each thing, ever and in each running period.</summary>
public sealed class Counts
{
    public Dictionary<TaskKind, long> Ever = [];
    public Dictionary<string, Dictionary<TaskKind, long>> Since = []; // by the name of the period
}

/// <summary>
/// Counts what the player does, for all tasks at once: for ever, for today and for each running event.
/// </summary>
public sealed class Progress(Player player)
{
    /// <summary>Counts something that the player has done.</summary>
    public void Count(TaskKind kind, long number = 1)
    {
        if (number <= 0)
            return;
        var counts = player.Get<Counts>();
        var running = player.Events.Counted.Select(period => period.Name).ToHashSet();
        foreach (var over in counts.Since.Keys.Except(running).ToList())
            counts.Since.Remove(over);
        foreach (var name in running)
            counts.Since.TryAdd(name, []);
        foreach (var some in counts.Since.Values.Append(counts.Ever))
            some[kind] = some.GetValueOrDefault(kind) + number;
    }

    /// <summary>How often the player has done this since the period began; without a period, ever.</summary>
    public int Of(TaskKind kind, Period? period = null)
    {
        var counts = player.Get<Counts>();
        var value = kind switch
        {
            TaskKind.RoleLevel => player.Get<RoleState>().Level,
            TaskKind.ReachStage => player.Get<StagesState>().MaxStage,
            TaskKind.ClearStage => player.Get<StagesState>().Passed,
            _ => (period == null ? counts.Ever : counts.Since.GetValueOrDefault(period.Name))?.GetValueOrDefault(kind)
                ?? 0,
        };
        return (int)Math.Min(value, int.MaxValue);
    }

    /// <summary>The ClaimState of a task with this target.</summary>
    public int State(TaskKind kind, int target, Period? period, bool isTaken) =>
        ClaimState.Of(isTaken, Of(kind, period) >= target);
}
