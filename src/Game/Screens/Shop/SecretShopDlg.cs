using Engine;

namespace Game;

// A merchant in the middle of a run. The battle waits until he is gone, whichever way.
public sealed class SecretShopDlg : ScreenCycle
{
    public List<UISecretShopItem> itemList;

    protected override void Enabled()
    {
        Halts.Instance.Begin(this);
        Analytics.DoStatistics_WindowShow("SecretShop");
    }

    protected override void Disabled() => Halts.Instance.End(this);

    protected override void OnSetParams(Params param) =>
        Send.GetSecrectShopData(this, Shop.LoadingSecrectShopData, param.GetInt());
}
