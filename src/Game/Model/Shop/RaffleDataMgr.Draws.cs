using Engine;
using Protocol;
using Tables;

namespace Game;

// What an accepted draw does to the account, in either raffle.
public partial class RaffleDataMgr
{
    /// <summary>What a draw won, and the fields of the board that it hit, counted from 1.</summary>
    public sealed record Draw(List<PropItem> Gains, List<int> Picked);

    /// <summary>The reason under which analytics hears of the ticket raffle's gains and costs.</summary>
    public const string TicketReason = "NewRaffleTicket";

    /// <summary>Books a draw of the daily raffle.</summary>
    public Draw TakeDraw(Json reply, int type)
    {
        var picked = reply["currentPicked"].Int;
        var reason = $"RaffleDlg_{type}";
        if (type == RaffleDrawType.Diamonds)
        {
            Items.Spend(Item.Diamonds, raRecord.diamondNum, reason);
            ClickRaffle_Diamond(picked, reply["nextPickupCost"].Int);
        }
        else
            ClickRaffle_Video(picked);
        var gains = Items.Gain(reply["items"], reason);
        var nextCost = type == RaffleDrawType.Diamonds ? raRecord.diamondNum : 0;
        Analytics.DoStatistics_Raffle($"{type + 1}", $"{nextCost}", $"{picked}", $"{raRecord.getList.Count + 1}");
        return new(gains, [picked]);
    }

    /// <summary>Books bought tickets and their price in diamonds, and returns the tickets.</summary>
    public List<PropItem> TakeTickets(Json reply, int price)
    {
        var tickets = Items.Gain([reply.As<OneItemReply>().items], TicketReason);
        Items.Spend(Item.Diamonds, price, TicketReason);
        return tickets;
    }

    /// <summary>Books a draw of so many tickets.</summary>
    public Draw TakeTicketDraw(Json reply, int tickets)
    {
        var draw = new Draw(
            [.. Items.Gain(reply["otherItems"], TicketReason), .. Items.Gain(reply["items"], TicketReason)],
            reply["picked"].Ints
        );
        Analytics.DoStatistics_NewRaffleClick(
            $"{newRafRecord.curRoundId}",
            $"{tickets}",
            $"{GetCurRoundRaffleNum()}",
            $"{newRafRecord.totalRaffleNum}"
        );
        ClickRaffle_Ticket(draw.Picked);
        return draw;
    }
}
