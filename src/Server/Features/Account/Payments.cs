using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Protocol;

namespace Server;

/// <summary>What a payment brings.</summary>
/// <param name="Items">They are handed out when the game hears of the payment.</param>
/// <param name="Refusal">Why the offer cannot be ordered now, or 0.</param>
/// <param name="Paid">Books what changes as soon as the payment is made.</param>
/// <param name="Claim">Hands out the goods of an offer that is claimed by a command of its own.</param>
/// <param name="GiftDays">The days on which a gift was bought, which the delivery of a gift tells.</param>
public sealed record Offer(
    List<IdNum> Items,
    int Refusal = 0,
    Action? Paid = null,
    Func<List<IdNum>>? Claim = null,
    Func<int>? GiftDays = null
);

/// <summary>A feature that sells something for money.</summary>
public interface ISells
{
    /// <summary>The offer of a pay id; null when another feature sells it.</summary>
    Offer? Offer(int payId);
}

/// <summary>The gift for the first purchase.</summary>
public sealed class FirstRecharge
{
    /// <summary>Its <see cref="ClaimState"/>. It is done with the first payment.</summary>
    public int State;
}

/// <summary>Orders, payments and their delivery. A payment counts once, however often it is reported.</summary>
public sealed class Payments(Player player) : Feature(player)
{
    // The states of an order, as they are stored. Credit: delivered, but its goods wait for their own command.
    const int Ordered = 0,
        Paid = 1,
        Credit = 2,
        Done = 3;

    static readonly ConstructorInfo[] sellers = typeof(ISells)
        .Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(ISells)))
        .Select(type => type.GetConstructor([typeof(Player)])!)
        .ToArray();

    /// <summary>
    /// One row of the payments. Its items are those of the moment of payment, as the offer may look different
    /// afterwards.
    /// </summary>
    sealed record Order(int Id, int Account, string Session, int PayId, int State, List<IdNum> Items);

    static List<Order> Orders(Accounts accounts, string condition, params ReadOnlySpan<object> values) =>
        accounts.Read(
            "SELECT id, account, session, payId, state, items FROM payment WHERE " + condition,
            row => new Order(
                row.GetInt32(0),
                row.GetInt32(1),
                row.GetString(2),
                row.GetInt32(3),
                row.GetInt32(4),
                JsonSerializer.Deserialize<List<IdNum>>(row.GetString(5))!
            ),
            values
        );

    Offer Find(int payId) =>
        sellers.Select(seller => ((ISells)seller.Invoke([player])).Offer(payId)).FirstOrDefault(offer => offer != null)
        ?? new Offer(AwardsOf(payId));

    public CreatePayOrderReply CreatePayOrder(int index)
    {
        Known(Tables._payConfig.GetInfo(index));
        var refusal = Find(index).Refusal;
        Require(refusal == 0, refusal);
        var order = player.Accounts.Read(
            "INSERT INTO payment (account, session, payId, state) SELECT id, session, ?, ? FROM account WHERE id = ? RETURNING id",
            row => row.GetInt32(0),
            index,
            Ordered,
            player.Id
        )[0];
        return new(order.ToString(CultureInfo.InvariantCulture));
    }

    public void GetGooglePayFinish(string purchaseData, string signature, int orderId)
    {
        var receipt = Known(
            Receipt.Verify(purchaseData, signature, player.Server.Settings.StoreKey),
            ServerError.Impossible
        );
        Require(receipt.payer == null || receipt.payer == RoleId(player.Id), ServerError.Impossible);
        if (SettledBy(player.Accounts, receipt) is { } settled)
        {
            Require(settled.Account == player.Id, ServerError.Impossible);
            return;
        }
        var order = Known(Orders(player.Accounts, "id = ? AND account = ?", orderId, player.Id).FirstOrDefault());
        Require(order.State == Ordered && receipt.productId == StoreProductId.Of(order.PayId), ServerError.Impossible);
        Settle(order, receipt);
    }

    static string RoleId(int account) => account.ToString(CultureInfo.InvariantCulture);

    static Order? SettledBy(Accounts accounts, Receipt receipt) =>
        Orders(accounts, "storeOrder = ?", receipt.orderId).FirstOrDefault();

    /// <summary>
    /// Settles a payment that the store reports itself, in case the game never passes it on, and says whether it is
    /// settled. The store knows goods and payer but not the order, so the payer's latest order of those goods counts.
    /// </summary>
    internal static bool TakeReport(Accounts accounts, Func<int, Player> open, Receipt receipt)
    {
        if (SettledBy(accounts, receipt) != null)
            return true;
        if (StoreProductId.PayIdOf(receipt.productId) is not { } payId)
            return false;
        var waiting = Orders(accounts, "payId = ? AND state = ? ORDER BY id DESC", payId, Ordered)
            .FindAll(order => receipt.payer == null || receipt.payer == RoleId(order.Account));
        // A receipt without a payer is settled only where it can be nobody else's.
        if (waiting.DistinctBy(order => order.Account).ToList() is not [var order])
            return false;
        new Payments(open(order.Account)).Settle(order, receipt);
        return true;
    }

    void Settle(Order order, Receipt receipt)
    {
        var offer = Find(order.PayId);
        offer.Paid?.Invoke();
        var first = player.Get<FirstRecharge>();
        first.State = Math.Max(first.State, ClaimState.Done);
        var price = Tables._payConfig.PriceOf(order.PayId);
        new SevenDays(player).Spend(price);
        new Vip(player).Spend(price);
        new Leaderboard(player).Spend(price);
        player.Accounts.Run(
            "UPDATE payment SET state = ?, storeOrder = ?, items = ? WHERE id = ?",
            Paid,
            receipt.orderId,
            JsonSerializer.Serialize(offer.Items),
            order.Id
        );
        if (player.Server.IsBound(order.Session))
            HandOut(order with { Items = offer.Items }, offer);
    }

    // Items count from the moment at which the game hears of them: a sign-in in between would show them already.
    void HandOut(Order order, Offer offer)
    {
        SetState(order, offer.Claim == null ? Done : Credit);
        var delivery = new Delivery(
            Bag.Gain(order.Items),
            order.Id.ToString(CultureInfo.InvariantCulture),
            order.PayId,
            offer.GiftDays?.Invoke()
        );
        player.Afterwards.Add(() => player.Server.Push(order.Session, ServerCommand.FinishOrder, delivery));
    }

    /// <summary>Delivers what was paid while the socket of this session was down.</summary>
    internal void HandOutWaiting(string session)
    {
        foreach (
            var order in Orders(
                player.Accounts,
                "account = ? AND state = ? AND session = ? ORDER BY id",
                player.Id,
                Paid,
                session
            )
        )
            HandOut(order, Find(order.PayId));
    }

    // After a restart, delivers the paid goods that no screen waits for any more.
    public RepairOrderReply RepairOrder() =>
        new(
            Orders(player.Accounts, "account = ? AND state IN (?, ?) ORDER BY id", player.Id, Paid, Credit)
                .ConvertAll(order =>
                {
                    var offer = Find(order.PayId);
                    var items = order.State == Paid ? Bag.Gain(order.Items) : [];
                    if (offer.Claim != null)
                        items.AddRange(offer.Claim());
                    SetState(order, Done);
                    return new RepairedOrder(items, order.PayId, isSoldOut: offer.Refusal == ServerError.Limit);
                })
        );

    /// <summary>Ends the command unless these goods are paid for and not yet taken.</summary>
    internal void TakeCredit(int payId)
    {
        var orders = Orders(
            player.Accounts,
            "account = ? AND payId = ? AND state != ? ORDER BY state",
            player.Id,
            payId,
            Ordered
        );
        Require(orders.Count > 0, ServerError.WrongState);
        Require(orders[0].State != Done, ServerError.NothingToDo);
        SetState(orders[0], Done);
    }

    /// <summary>Whether these goods are paid for and not yet taken.</summary>
    internal bool HasCredit(int payId) =>
        Orders(player.Accounts, "account = ? AND payId = ? AND state IN (?, ?)", player.Id, payId, Paid, Credit).Count
        > 0;

    void SetState(Order order, int state) =>
        player.Accounts.Run("UPDATE payment SET state = ? WHERE id = ?", state, order.Id);
}
