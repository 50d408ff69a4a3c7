using System.Globalization;
using Engine;

namespace Game;

/// <summary>A tester's tools, which the level page opens in test builds only.</summary>
public sealed class UITestPanel : Component
{
    const int NoNumberText = 1901041;
    const int MostDays = 36500;

    public InputField dayText,
        hpText,
        attackText,
        enemyMulText;
    public Toggle refresh_Toggle;

    /// <summary>Moves the server's clock to so many days from now; 0 gives it the real time back.</summary>
    public void Btn_OnChangeTimeClick()
    {
        if (Number(dayText) is not { } days)
            return;
        World.Log.Info($"setTime: {days} days");
        var date = SavedDate.Write(Clock.Now.AddDays(Math.Clamp(days, -MostDays, MostDays))).Replace(" ", "%20");
        var query = days == 0 ? "" : "?dateString=" + date;
        Http.Get($"{Build.SignInUrl}/setTime{query}", answer => World.Log.Info($"setTime: {answer?.Text ?? "failed"}"));
    }

    /// <summary>Has the server forget the account. The game shows the new one from its next start on.</summary>
    public void CleanAllData() => Send.GameDataReset(Host, cb: null);

    public void Btn_OnSetPlayerInfoClick()
    {
        if (Number(hpText) is { } hp && Number(attackText) is { } attack)
            Account.SetPlayerBaseInfo_Test(hp, attack);
    }

    /// <summary>Makes the re-rolls of the upgrade choice endless, or not.</summary>
    public void OnToogleValueChange() => Run.IsKeepRefreshRouge = refresh_Toggle.IsOn;

    public void Btn_OnSetEnemyMulClick()
    {
        if (
            !float.TryParse(enemyMulText.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var times)
            || !float.IsFinite(times)
        )
            Refuse();
        else if (Build.isOpenTest)
            Director.TestEnemyMul = Math.Max(0, times - 1);
    }

    public void Btn_OnPurchaseClick() => Launch.Instance.OnPurchaseClick();

    public void Btn_OnCloseClick() => Object.Hide();

    static int? Number(InputField field)
    {
        if (int.TryParse(field.Text, CultureInfo.InvariantCulture, out var number))
            return number;
        Refuse();
        return null;
    }

    static void Refuse() => Overlay.ShowCommonTipsEffect(NoNumberText);
}
