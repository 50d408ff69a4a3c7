using Engine;

namespace Game;

/// <summary>
/// The merchant who may come after a boss. The battle waits while he is shown. Its parameter is the stage's id.
/// </summary>
public sealed class SecretShopDlg : RunScreen
{
    public List<UISecretShopItem> itemList;
    public Element waitGo;

    [NonSerialized]
    Routine asking;

    protected override void Enabled()
    {
        base.Enabled();
        StayOpen(DeafSeconds);
        Analytics.DoStatistics_WindowShow("SecretShop");
    }

    protected override void OnSetParams(Params param)
    {
        // Nothing is for sale until the new list is there: the server charges that list's prices.
        Shop.ClearSecrectShop();
        waitGo.Show();
        asking.Stop();
        asking = Start(Asking.While(waitGo, () => Send.GetSecrectShopData(this, ShowGoods, param.GetInt())));
    }

    void ShowGoods(Json reply)
    {
        Shop.LoadingSecrectShopData(reply);
        waitGo.Hide();
    }
}
