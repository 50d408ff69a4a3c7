using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Protocol;

namespace Server;

// What a payment brings. Items: handed out when the game hears of it. Refusal: why it cannot be ordered now, or 0.
// Paid: what changes at once. Claim: for goods that a command of their own hands out later, their contents.
// GiftDays: told to the game with the items, for the gifts that count the days on which one was bought.
public sealed record Offer(
    List<IdNum> Items,
    int Refusal = 0,
    Action? Paid = null,
    Func<List<IdNum>>? Claim = null,
    Func<int>? GiftDays = null
);

// A feature that sells something for money.
public interface ISells
{
    // Null for a pay id that belongs to somebody else.
    Offer? Offer(int payId);
}

public sealed class FirstRecharge
{
    public int State; // 0 never paid, 1 reward to be claimed, 2 taken
}

// Orders, payments and their delivery. A payment counts once, however often it is reported.
public sealed class Payments(Player player) : Feature(player)
{
    const int Ordered = 0,
        Paid = 1,
        Credit = 2,
        Done = 3;

    static readonly ConstructorInfo[] sellers = typeof(ISells)
        .Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(ISells)))
        .Select(type => type.GetConstructor([typeof(Player)])!)
        .ToArray();

    // The items are those of the moment of payment: the offer may look different afterwards.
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
        ?? new Offer(IdNum.Of(Known(Tables._payConfig.GetInfo(payId)).awardList));

    public object CreatePayOrder(int index)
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
        return new { orderId = order.ToString(CultureInfo.InvariantCulture) };
    }

    public object? GetGooglePayFinish(string purchaseData, string signature, int orderId)
    {
        var receipt = Known(
            Receipt.Verify(purchaseData, signature, player.Server.Settings.StoreKey),
            ServerError.Impossible
        );
        Require(receipt.payer == null || receipt.payer == RoleId(player.Id), ServerError.Impossible);
        if (SettledBy(player.Accounts, receipt) is { } settled)
        {
            Require(settled.Account == player.Id, ServerError.Impossible);
            return null;
        }
        var order = Known(Orders(player.Accounts, "id = ? AND account = ?", orderId, player.Id).FirstOrDefault());
        Require(order.State == Ordered && receipt.productId == "iap_" + order.PayId, ServerError.Impossible);
        Settle(order, receipt);
        return null;
    }

    static string RoleId(int account) => account.ToString(CultureInfo.InvariantCulture);

    static Order? SettledBy(Accounts accounts, Receipt receipt) =>
        Orders(accounts, "storeOrder = ?", receipt.orderId).FirstOrDefault();

    // The store's own word for a payment, in case the game never passes it on.
    // The store knows the goods and the payer but not the order, so the payer's latest order of those goods counts.
    internal static bool TakeReport(Accounts accounts, Func<int, Player> open, Receipt receipt)
    {
        if (SettledBy(accounts, receipt) != null)
            return true;
        if (!int.TryParse(receipt.productId.AsSpan(Math.Min(4, receipt.productId.Length)), out var payId))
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
        first.State = Math.Max(first.State, 1);
        var price = decimal.Parse(Tables._payConfig.GetInfo(order.PayId)!.price, CultureInfo.InvariantCulture);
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
        var data = new Dictionary<string, object>
        {
            ["items"] = Bag.Gain(order.Items),
            ["orderId"] = order.Id.ToString(CultureInfo.InvariantCulture),
            ["payId"] = order.PayId,
        };
        if (offer.GiftDays != null)
            data["buyDayGiftCount"] = offer.GiftDays();
        player.Afterwards += () => player.Server.Push(order.Session, ServerCommand.FinishOrder, data);
    }

    // The link is there again, and the game still waits.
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

    // What no screen waits for any more, after a restart.
    public object RepairOrder() =>
        new
        {
            result = Orders(player.Accounts, "account = ? AND state IN (1, 2) ORDER BY id", player.Id)
                .ConvertAll(order =>
                {
                    var offer = Find(order.PayId);
                    var items = order.State == Paid ? Bag.Gain(order.Items) : [];
                    if (offer.Claim != null)
                        items.AddRange(offer.Claim());
                    SetState(order, Done);
                    return new
                    {
                        items,
                        payId = order.PayId,
                        isSoldOut = offer.Refusal == ServerError.Limit,
                    };
                }),
        };

    // Ends the command unless these goods are paid for and not yet taken.
    internal void TakeCredit(int payId)
    {
        var orders = Orders(
            player.Accounts,
            "account = ? AND payId = ? AND state IN (1, 2, 3) ORDER BY state",
            player.Id,
            payId
        );
        Require(orders.Count > 0, ServerError.WrongState);
        Require(orders[0].State != Done, ServerError.NothingToDo);
        SetState(orders[0], Done);
    }

    internal bool HasCredit(int payId) =>
        Orders(player.Accounts, "account = ? AND payId = ? AND state IN (1, 2)", player.Id, payId).Count > 0;

    void SetState(Order order, int state) =>
        player.Accounts.Run("UPDATE payment SET state = ? WHERE id = ?", state, order.Id);
}
