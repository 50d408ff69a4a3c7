using Engine;

namespace Game;

// A store purchase on its way from the order to the delivery.
public sealed class Purchase(Action<Json> deliver)
{
    internal Action<Json> Deliver => deliver;

    // The server's number of the order, once it has one.
    public string OrderId { get; set; } = "";

    // Runs after the delivery: bookkeeping that the offer itself does not know of.
    public Action? OnDelivered { get; set; }
}

// Keeps the socket alive, and hands what the server delivers to the purchase that waits for it.
public sealed class SocketClientControl : Service<SocketClientControl>
{
    const float Beat = 30,
        Patience = 5;

    readonly bool isOpenSocket = Build.isOpenSocket;
    readonly List<Purchase> waiting = [];
    Action? held; // a purchase that starts when the server has answered the binding
    bool isClientSocket; // it has answered since the last heartbeat
    float heartTime = Beat;

    protected override void Created()
    {
        World.On(Phase.Inbox, Poll);
        HearAlways(Application.Instance.Quitting, SocketClient.Instance.Close);
    }

    public void ConnectSocket()
    {
        if (!isOpenSocket)
            return;
        held = null;
        if (!SocketClient.Instance.IsConnected)
            isClientSocket = false;
        SocketClient.Instance.ConnectSocket();
        heartTime = Beat;
    }

    public void ReConnectSocket()
    {
        if (!isOpenSocket)
            return;
        SocketClient.Instance.ReConnectSocket();
        isClientSocket = false;
        heartTime = Beat;
    }

    // The first step of a purchase. Nothing comes back when the link is not confirmed: then "again" runs once it is.
    public Purchase? CreateOrderClick(Action<Json> cb, Action again)
    {
        var purchase = new Purchase(cb);
        if (!isOpenSocket)
            return purchase;
        Notices.Instance.ShowWaiting.Raise(5);
        if (!SocketClient.Instance.IsConnected || !isClientSocket)
        {
            held ??= again;
            ReConnectSocket();
            return null;
        }
        held = null;
        waiting.Add(purchase);
        return purchase;
    }

    // Refused by the server, or left or failed in the store: nothing more will come for it.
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
        if (messageStr == SocketClient.Nothing || !Json.TryParse(messageStr, out var message) || !message.Has("opCode"))
            return;
        switch (message["opCode"].Text)
        {
            case "10028" when message["body"].Text is not "" and var body:
                Deliver(body);
                break;
            case "12001":
                isClientSocket = true;
                var again = held;
                held = null;
                again?.Invoke();
                break;
            case "12002":
                isClientSocket = true;
                break;
        }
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
        // Without a number the oldest is meant.
        var purchase = delivery.Has("orderId")
            ? waiting.Find(one => one.OrderId == delivery["orderId"].Text)
            : waiting.FirstOrDefault();
        if (purchase != null)
        {
            waiting.Remove(purchase);
            World.Call(() => purchase.Deliver(delivery));
        }
        Notices.Instance.HideWaiting.Raise();
        purchase?.OnDelivered?.Invoke();
    }
}
