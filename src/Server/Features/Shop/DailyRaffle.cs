using Protocol;
using Tables;

namespace Server;

/// <summary>The prizes that are won, and the paid draws, which raise the price.</summary>
public sealed class RaffleState
{
    public List<int> Won = [];
    public int Paid; // draws for diamonds
}

/// <summary>Whether today's draw for a video is used.</summary>
public sealed class RaffleToday
{
    public bool IsUsed;
}

/// <summary>Each prize can be won once; one draw a day is free for a video.</summary>
public sealed class DailyRaffle(Player player) : Feature(player)
{
    RaffleState State => player.Get<RaffleState>();
    RaffleToday Today => player.Daily<RaffleToday>();

    int Price => Common.RaffleCost[Math.Min(State.Paid, Common.RaffleCost.Count - 1)];

    // By the clock, as the game shows it.
    int SecondsLeft =>
        Clock.TryRead(Common.RaffleStartTime, out var start)
        && Clock.TryRead(Common.RaffleEndTime, out var end)
        && Clock.Now > Clock.At(start)
            ? player.Seconds(Clock.At(end) + player.Time.Ahead)
            : 0;

    public Raffle_LoadDataReply? Raffle_LoadData() =>
        SecondsLeft == 0 ? null : new(State.Won, Today.IsUsed, Price, SecondsLeft);

    public Raffle_RunReply Raffle_Run(int type)
    {
        Require(SecondsLeft > 0, ServerError.EventClosed);
        var left = Tables._RaffleConfig.Rows.FindAll(prize => !State.Won.Contains(prize.index));
        Require(left.Count > 0, ServerError.Limit);
        if (type == RaffleDrawType.Video)
        {
            Require(!Today.IsUsed, ServerError.Limit);
            Today.IsUsed = true;
            Progress.Count(TaskKind.Videos);
        }
        else
        {
            Bag.Pay(Item.Diamonds, Price);
            State.Paid++;
        }
        var won = Random.Pick(left, prize => prize.weight);
        State.Won.Add(won.index);
        return new(won.index, Price, Bag.Gain(won.itemId, won.itemNum));
    }
}
