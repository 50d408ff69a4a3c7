using Protocol;
using Tables;

namespace Server;

/// <summary>The player's board, packs and claimed tasks in the running event.</summary>
public sealed class TicketRaffleState
{
    public int Round = 1,
        Draws;
    public bool IsFinished;
    public Dictionary<int, int> Picked = []; // draws by slot of the round
    public Dictionary<int, int> Packs = []; // bought, by pay id
    public SortedSet<int> Tasks = []; // rows whose tickets are taken
}

/// <summary>A board of prizes for tickets. Its jackpot opens the next board.</summary>
public sealed class TicketRaffle(Player player) : Feature(player), ISells
{
    Period Event => player.Events.TicketRaffle;
    TicketRaffleState State => player.Get<TicketRaffleState>(Event);

    List<NewRaffleInfo> Board => Tables._NewRaffleConfig.GetInfoList(State.Round);

    public object GetNewRaffleData() =>
        new
        {
            item = new
            {
                nowTime = Ms(Now),
                endTime = Ms(Event.End),
                curTicketNum = Bag.Have(Item.Ticket),
                pickedTimes = State.Draws,
                page = State.Round,
                finish = State.IsFinished ? 1 : 0,
                picked = Board.ToDictionary(
                    slot => slot.unitIndex,
                    slot => State.Picked.GetValueOrDefault(slot.unitIndex)
                ),
            },
        };

    public object NewRaffleTicketReward(int times)
    {
        Require(times is 1 or 5, ServerError.Unreadable);
        Require(!State.IsFinished, ServerError.EventClosed);
        Bag.Pay(Item.Ticket, times);
        State.Draws += times;

        var board = Board;
        var picked = new Dictionary<int, int>(State.Picked);
        var won = new List<NewRaffleInfo>();
        while (won.Count < times)
        {
            var left = board.FindAll(slot => picked.GetValueOrDefault(slot.unitIndex) < slot.number);
            var slot =
                left.Count > 0
                    ? Random.Pick(left, slot => slot.weight)
                    : Random.Pick(board.FindAll(slot => !slot.IsJackpot));
            picked[slot.unitIndex] = picked.GetValueOrDefault(slot.unitIndex) + 1;
            won.Add(slot);
        }

        // What follows a jackpot is won, but counts for neither board.
        foreach (var slot in won.TakeWhile(slot => !slot.IsJackpot))
            State.Picked[slot.unitIndex] = State.Picked.GetValueOrDefault(slot.unitIndex) + 1;
        if (won.Exists(slot => slot.IsJackpot))
        {
            if (State.Round == Tables._NewRaffleConfig.GetMaxRoundIndex())
                State.IsFinished = true;
            else
            {
                State.Round++;
                State.Picked = [];
            }
        }
        return new
        {
            otherItems = Array.Empty<IdNum>(),
            items = Bag.Gain(won.ConvertAll(slot => slot.award)),
            picked = won.ConvertAll(slot => slot.unitIndex),
        };
    }

    public OneItemReply BuyNewRaffleTicket(int num)
    {
        Require(num is >= 1 and <= TicketRaffleRules.MostTicketsAtOnce, ServerError.Impossible);
        Bag.Pay(Item.Diamonds, num * Common.NewRaffleTicketCost);
        return new(Bag.Gain(Item.Ticket, num)[0]);
    }

    public object GetNewRaffleGiftData() =>
        new { items = FixedPayIds.RafflePacks.ToDictionary(pack => pack, pack => State.Packs.GetValueOrDefault(pack)) };

    public object GetNewRaffleTaskData(int taskClass) =>
        new
        {
            items = Tables
                ._NewRaffleTaskConfig.GetTaskIdList(taskClass)
                .ConvertAll(task => new
                {
                    taskType = task,
                    currentValue = Progress.Of((TaskKind)task, Event),
                    picked = Tables
                        ._NewRaffleTaskConfig.GetInfoList(task)
                        .Where(row => row.taskType == taskClass && State.Tasks.Contains(row.index))
                        .Select(row => row.index),
                }),
        };

    /// <summary>Despite its name, "taskId" is a row of the table: one step of a task.</summary>
    public object GetNewRaffleTaskReward(int taskId)
    {
        var row = Known(Tables._NewRaffleTaskConfig.Rows.Find(row => row.index == taskId));
        Require(Progress.Of((TaskKind)row.taskId, Event) >= row.value, ServerError.WrongState);
        Require(State.Tasks.Add(row.index), ServerError.NothingToDo);
        return new { items = Bag.Gain(row.awardList) };
    }

    Offer? ISells.Offer(int payId) =>
        !FixedPayIds.RafflePacks.Contains(payId)
            ? null
            : new Offer(
                AwardsOf(payId),
                SoldOutIf(State.Packs.GetValueOrDefault(payId) >= Common.NewRaffleGiftNum),
                Paid: () => State.Packs[payId] = State.Packs.GetValueOrDefault(payId) + 1
            );
}
