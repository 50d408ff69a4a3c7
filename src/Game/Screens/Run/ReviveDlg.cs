using Engine;
using Tables;

namespace Game;

// The hero has fallen: once a run he may stand up again.
public sealed class ReviveDlg : ScreenCycle
{
    const int Price = 100;
    const float Seconds = 10;

    public Label countDownText;

    float timeCount;

    protected override void Enabled()
    {
        Halts.Instance.Begin(this);
        timeCount = Seconds;
        Analytics.DoStatistics_ADShow(nameof(AdLocation.Revive), nameof(AdLocation.Revive));
    }

    protected override void Disabled() => Halts.Instance.End(this);

    // It hurries nobody: at 0 nothing happens.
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
                Revive(50);
                Host.ServerType(1);
            }
        );

    public void Btn_OnReviveDiamondClick()
    {
        if (!Wallet.HasDiamonds(Price, "Revive"))
            return;
        Currencies.SpendCurrency(Enums.CurrencyType.Diamond, Price, "Revive_Diamond");
        Revive(100);
        Host.ServerType(2);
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
