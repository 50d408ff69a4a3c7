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

    static int Price => Config.GetCommonParam().lockCellPrice.number;

    protected override void OnSetParams(Params param)
    {
        callBack = param.GetDel();
        priceText.Text = Price.ToString();
    }

    public void Btn_OnLockClick()
    {
        if (request.IsRunning || !Wallet.HasDiamonds(Price))
            return;
        var bought = callBack;
        request = Send.OpenPetCell(
            Host,
            reply =>
            {
                Items.Spend(reply["consumeItems"], "OpenPetCell");
                bought.Raise();
                Object.Hide();
            }
        );
    }
}
