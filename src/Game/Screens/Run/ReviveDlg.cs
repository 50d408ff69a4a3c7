using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The hero has fallen: once a run he may stand up again.</summary>
public sealed class ReviveDlg : RunScreen
{
    const float Seconds = 10;

    public Label countDownText,
        priceText;

    float timeCount;

    // The server takes the price from the same cell.
    static int Price => Settings.resurrectionPay;

    protected override void Enabled()
    {
        base.Enabled();
        StayOpen(DeafSeconds);
        timeCount = Seconds;
        priceText.ShowNumber(Price);
        Analytics.DoStatistics_ADShow(nameof(AdLocation.Revive), nameof(AdLocation.Revive));
    }

    // The countdown is only shown: at 0 nothing happens.
    protected override void Frame()
    {
        timeCount = MathF.Max(0, timeCount - Clock.RealDelta);
        countDownText.ShowNumber((int)MathF.Round(timeCount));
    }

    public void Btn_OnReviveAdClick() =>
        Host.ShowAd(
            AdLocation.Revive,
            () =>
            {
                Revive(hpPercent: 50);
                Host.ServerType(PaidBy.Video);
            }
        );

    public void Btn_OnReviveDiamondClick()
    {
        if (!Wallet.HasDiamonds(Price, "Revive"))
            return;
        Currencies.SpendCurrency(Enums.CurrencyType.Diamond, Price, "Revive_Diamond");
        Revive(hpPercent: 100);
        Host.ServerType(PaidBy.Diamonds);
    }

    public void Revive(int hpPercent)
    {
        Object.Hide();
        Hero.NormalRevive(hpPercent);
    }

    public void Btn_OnCloseClik()
    {
        Object.Hide();
        GameState.SetTimeScale_Force(1);
        Hero.Die();
    }
}
