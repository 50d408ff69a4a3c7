using Engine;

namespace Game;

/// <summary>
/// Holds a run's start back until hero and pets have come from the server; the gear comes with the sign-in.
/// The hero reads the account only once, so a run that began without them would have no HP and no attack.
/// </summary>
public sealed class AwaitHeroTip : ScreenCycle
{
    public Element waitingGo,
        retryGo;

    Action? then;
    WebRequest heroes = WebRequest.None,
        pets = WebRequest.None;

    static bool HasAll => Account.AreHeroesLoaded && Pets.IsLoaded;

    /// <summary>Calls back at once when hero and pets are loaded. Otherwise it shows the tip until they are.</summary>
    public static void Before(Action start)
    {
        if (HasAll)
            start();
        else
            Screens.ShowTip(UITipId.AwaitHero, Params.Factory.Create(start));
    }

    protected override void OnSetParams(Params param)
    {
        then = param.GetDel();
        Btn_OnRetryClick();
    }

    // The start's own requests may still be under way, but they tell nobody when they fail.
    public void Btn_OnRetryClick()
    {
        if (!Account.AreHeroesLoaded)
            heroes = Send.GetHeroSkinData(this, Account.LoadingHeroData);
        if (!Pets.IsLoaded)
            pets = Send.GetPetData(this, Pets.LoadingPetData);
    }

    protected override void Frame()
    {
        if (HasAll)
        {
            Object.Hide();
            then?.Invoke();
            return;
        }
        waitingGo.Shown = heroes.IsRunning || pets.IsRunning;
        retryGo.Shown = !waitingGo.Shown;
    }
}
