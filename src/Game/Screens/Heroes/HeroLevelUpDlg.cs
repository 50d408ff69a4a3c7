namespace Game;

/// <summary>The dialog around the card of a hero. Takes the id of the skin to show him in.</summary>
public sealed class HeroLevelUpDlg : ScreenCycle
{
    public UIHeroShow heroShow;

    protected override void OnSetParams(Params param) => heroShow.RefreshHeroInfo(param.GetInt());
}
