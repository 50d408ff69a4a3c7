using Engine;
using Tables;

namespace Game;

// Sells the next place of the bag.
public sealed class UnlockedPetCellTip : ScreenCycle
{
    public Label priceText;

    [NonSerialized]
    Action? callBack;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    static int Price => ConfigAssetsMgr.Instance.GetCommonParam().lockCellPrice.number;

    protected override void SetParams(Params param)
    {
        callBack = param.GetDel();
        priceText.Text = Price.ToString();
    }

    public void Btn_OnLockClick()
    {
        if (request.IsRunning || !Wallet.HasDiamonds(Price))
            return;
        var bought = callBack;
        request = ServerSystem.Instance.OpenPetCell(
            WindowNodeControl.Instance,
            reply =>
            {
                ProbabilityDropMgr.Instance.Spend(reply["consumeItems"], "OpenPetCell");
                bought.Raise();
                Object.Hide();
            }
        );
    }
}
