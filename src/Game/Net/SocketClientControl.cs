using Engine;
using Protocol;

namespace Game;

/// <summary>A store purchase on its way from the order to the delivery.</summary>
public sealed class Purchase(Action<Json> deliver)
{
    /// <summary>The offer's callback, which takes what the server delivered.</summary>
    internal Action<Json> OnOrderAction => deliver;

    /// <summary>The bookkeeping that follows the delivery, of which the offer knows nothing.</summary>
    internal Action? OnOrderSuccessTA { get; set; }

    /// <summary>The server's number of the order, once it has one.</summary>
    public string OrderId { get; private set; } = "";

    /// <summary>Takes that number from the server's reply to the order.</summary>
    public void TakeOrder(Json reply) => OrderId = reply.As<CreatePayOrderReply>().orderId;
}

/// <summary>Keeps the socket alive, and hands what the server delivers to the purchase that waits for it.</summary>
public sealed class SocketClientControl : Service<SocketClientControl>
{
    const float Beat = 30,
        Patience = 5;

    readonly bool isOpenSocket = Build.isOpenSocket;
    readonly List<Purchase> waiting = [];

    // Purchases that were asked for while the link was down, by pay id.
    readonly OrderedDictionary<int, Action<Json>> holdUpPayDic = [];

    // The server has answered since the last heartbeat.
    bool isClientSocket;
    float heartTime = Beat;

    /// <summary>
    /// The link is back: the purchase with this pay id and callback, which was held, must begin again.
    /// </summary>
    public readonly Signal<int, Action<Json>> HeldOrderReady = new();

    protected override void Created()
    {
        Object.Name = "SCControl";
        World.On(Phase.Inbox, Poll);
        HearAlways(Application.Instance.Quitting, SocketClient.Instance.Close);
    }

    /// <summary>Connects at the start of the main scene, and forgets purchases that were held.</summary>
    public void ConnectSocket()
    {
        if (!isOpenSocket)
            return;
        holdUpPayDic.Clear();
        if (!SocketClient.Instance.IsConnected)
            isClientSocket = false;
        SocketClient.Instance.ConnectSocket();
        heartTime = Beat;
    }

    /// <summary>Connects anew, after a new sign-in or a missed heartbeat.</summary>
    public void ReConnectSocket()
    {
        if (!isOpenSocket)
            return;
        SocketClient.Instance.ReConnectSocket();
        isClientSocket = false;
        heartTime = Beat;
    }

    /// <summary>
    /// The first step of a purchase. Null while the link is not confirmed: see <see cref="HeldOrderReady"/>.
    /// </summary>
    public Purchase? CreateOrderClick(int payId, Action<Json> cb)
    {
        var purchase = new Purchase(cb);
        if (!isOpenSocket)
            return purchase;
        Notices.Instance.ShowWaiting.Raise(Notices.WaitSeconds);
        if (!SocketClient.Instance.IsConnected || !isClientSocket)
        {
            holdUpPayDic.TryAdd(payId, cb);
            ReConnectSocket();
            return null;
        }
        holdUpPayDic.Clear();
        waiting.Add(purchase);
        return purchase;
    }

    /// <summary>Gives a purchase the bookkeeping that runs after its delivery.</summary>
    public void OrderSuccessTA(Purchase purchase, Action cb) => purchase.OnOrderSuccessTA = cb;

    /// <summary>Forgets a purchase that the server refused, or that was left or failed in the store.</summary>
    public void Drop(Purchase purchase)
    {
        waiting.Remove(purchase);
        if (isOpenSocket)
            Notices.Instance.HideWaiting.Raise();
    }

    void Poll()
    {
        if (!isOpenSocket)
            return;
        heartTime -= Clock.RawDelta;
        if (heartTime <= 0)
        {
            heartTime = Beat;
            Start(HeartBeat());
        }

        var messageStr = SocketClient.Instance.UpdateReceive();
        if (messageStr == SocketClient.Nothing || Read(messageStr) is not { } message)
            return;
        switch ((ServerCommand)message.opCode)
        {
            case ServerCommand.FinishOrder when message.body != "":
                Deliver(message.body);
                break;
            case ServerCommand.SocketBinding:
                isClientSocket = true;
                RestartHeld();
                break;
            case ServerCommand.SocketHeartbeat:
                isClientSocket = true;
                break;
        }
    }

    static SocketMessage? Read(string text)
    {
        try
        {
            return Json.Parse(text).As<SocketMessage>();
        }
        catch (FormatException)
        {
            return null;
        }
    }

    // Only the first one starts: the others were presses of an impatient player.
    void RestartHeld()
    {
        if (holdUpPayDic.Count == 0)
            return;
        var (payId, cb) = holdUpPayDic.GetAt(0);
        holdUpPayDic.Clear();
        HeldOrderReady.Raise(payId, cb);
    }

    IEnumerator<Wait> HeartBeat()
    {
        SocketClient.Instance.HeartBeat();
        isClientSocket = false;
        yield return Wait.Real(Patience);
        if (isClientSocket)
            yield break;
        World.Log.Info("NewConnectSocket Set");
        ReConnectSocket();
    }

    void Deliver(string body)
    {
        var delivery = Json.Parse(Build.Settings.Crypt().AesDecrypt(body));
        var orderId = delivery.As<Delivery>().orderId;
        // A delivery without an order number is for the oldest purchase.
        var purchase = orderId == null ? waiting.FirstOrDefault() : waiting.Find(one => one.OrderId == orderId);
        if (purchase != null)
        {
            waiting.Remove(purchase);
            World.Call(() => purchase.OnOrderAction(delivery));
        }
        Notices.Instance.HideWaiting.Raise();
        purchase?.OnOrderSuccessTA?.Invoke();
    }
}
