using System.Text;
using Engine;
using Protocol;

namespace Game;

/// <summary>
/// A store that charges nothing and otherwise keeps its books like a real one. It tells the server of every payment
/// itself, so nothing is lost when the game is closed between paying and handing in the receipt.
/// </summary>
public sealed class LocalStore : IStore
{
    const string FileName = "purchases.json";
    const int NotWrittenText = 1901017;

    readonly List<GooglePurchase> pending = Device.Instance.Read(FileName, Read) ?? [];
    readonly HashSet<GooglePurchase> settled = [];

    static List<GooglePurchase> Read(byte[] bytes) =>
        [
            .. Json.Parse(Encoding.UTF8.GetString(bytes))
                .Select(one => new GooglePurchase(one["signature"].Text, one["purchaseData"].Text)),
        ];

    bool TrySave()
    {
        try
        {
            if (Device.Instance.FileOf(FileName) is { } path)
            {
                SafeFile.Write(path, Encoding.UTF8.GetBytes(Json.Write(pending)));
                SafeFile.KeepCopy(path);
            }
            return true;
        }
        catch (Exception problem) when (SafeFile.IsDiskFault(problem))
        {
            World.Current.Log.Info($"the store cannot keep its books: {problem.Message}");
            return false;
        }
    }

    public void Open()
    {
        foreach (var purchase in pending)
            Report(purchase);
    }

    public void Pay(string payAlias, Action<GooglePurchase> onPaySuccess, Action<string> onPayFail) =>
        SystemSheets.Instance.Ask(
            SheetKind.Purchase,
            payAlias,
            answer =>
            {
                if (answer != SheetAnswer.Done)
                {
                    onPayFail(IStore.Cancelled);
                    return;
                }
                var receipt = new Receipt(Guid.NewGuid().ToString("N"), payAlias, Save.roleID).ToText();
                var purchase = new GooglePurchase(Receipt.Sign(receipt, Build.Settings.StoreKey), receipt);
                pending.Add(purchase);
                if (!TrySave())
                {
                    // A payment that is not written down could be lost, so it is not taken.
                    pending.Remove(purchase);
                    Notices.Instance.Toast.Raise(Language.GetMessageByTextId(NotWrittenText));
                    onPayFail("Failed");
                    return;
                }
                Report(purchase);
                onPaySuccess(purchase);
            }
        );

    void Report(GooglePurchase purchase)
    {
        var body = Encoding.UTF8.GetBytes(Json.Write(new StoreReport(purchase.purchaseData, purchase.signature)));
        Web.Post(
            SDKControl.Instance,
            Build.SignInUrl + Receipt.ReportPath,
            body,
            answer =>
            {
                if (
                    answer.Error == null
                    && Json.TryParse(answer.Text, out var reply)
                    && reply.As<StoreReportReply>().settled
                )
                    settled.Add(purchase);
            }
        );
    }

    public List<GooglePurchase> getPurchaseList() => [.. pending];

    /// <summary>What the server has not booked stays, and is reported again at the next start.</summary>
    public void Consume(List<GooglePurchase> purchases)
    {
        if (pending.RemoveAll(one => settled.Contains(one) && purchases.Contains(one)) > 0)
            TrySave();
    }
}
