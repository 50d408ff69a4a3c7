using Engine;

namespace Game;

/// <summary>Sells the next place of the pet bag. Takes what is to run once it is paid.</summary>
public sealed class UnlockedPetCellTip : ScreenCycle
{
    public Label priceText;

    [NonSerialized]
    Action? callBack;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static int lockPrice => Settings.lockCellPrice.number;

    protected override void OnSetParams(Params param)
    {
        callBack = param.GetDel();
        priceText.Text = lockPrice.ToString();
    }

    public void Btn_OnLockClick()
    {
        if (!Wallet.HasDiamonds(lockPrice))
            return;
        var bought = callBack;
        claim.Send(
            Send.OpenPetCell,
            reply =>
            {
                Pets.BookCellPrice(reply);
                bought?.Invoke();
            },
            Object.Hide
        );
    }
}
