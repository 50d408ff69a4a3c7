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

    public GetNewRaffleDataReply GetNewRaffleData() =>
        new(
            new TicketRaffleBoard(
                ServerTime.Of(Now),
                ServerTime.Of(Event.End),
                curTicketNum: Bag.Have(Item.Ticket),
                pickedTimes: State.Draws,
                page: State.Round,
                finish: State.IsFinished ? 1 : 0,
                Board.ToDictionary(slot => slot.unitIndex, slot => State.Picked.GetValueOrDefault(slot.unitIndex))
            )
        );

    public NewRaffleTicketRewardReply NewRaffleTicketReward(int times)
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
        return new(
            otherItems: [],
            Bag.Gain(won.ConvertAll(slot => slot.award)),
            won.ConvertAll(slot => slot.unitIndex)
        );
    }

    public OneItemReply BuyNewRaffleTicket(int num)
    {
        Require(num is >= 1 and <= TicketRaffleRules.MostTicketsAtOnce, ServerError.Impossible);
        Bag.Pay(Item.Diamonds, num * Common.NewRaffleTicketCost);
        return new(Bag.Gain(Item.Ticket, num)[0]);
    }

    public GetNewRaffleGiftDataReply GetNewRaffleGiftData() =>
        new(FixedPayIds.RafflePacks.ToDictionary(pack => pack, pack => State.Packs.GetValueOrDefault(pack)));

    public GetNewRaffleTaskDataReply GetNewRaffleTaskData(int taskClass) =>
        new(
            Tables
                ._NewRaffleTaskConfig.GetTaskIdList(taskClass)
                .ConvertAll(task => new TicketTask(
                    task,
                    Progress.Of((TaskKind)task, Event),
                    [
                        .. from row in Tables._NewRaffleTaskConfig.GetInfoList(task)
                        where row.taskType == taskClass && State.Tasks.Contains(row.index)
                        select row.index,
                    ]
                ))
        );

    /// <summary>Despite its name, "taskId" is a row of the table: one step of a task.</summary>
    public ItemsReply GetNewRaffleTaskReward(int taskId)
    {
        var row = Known(Tables._NewRaffleTaskConfig.Rows.Find(row => row.index == taskId));
        Require(Progress.Of((TaskKind)row.taskId, Event) >= row.value, ServerError.WrongState);
        Require(State.Tasks.Add(row.index), ServerError.NothingToDo);
        return new(Bag.Gain(row.awardList));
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
