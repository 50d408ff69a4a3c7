using Engine;

namespace Game;

public sealed class HeroLevelUpDlg : ScreenCycle
{
    public UIHeroShow heroShow;

    protected override void OnSetParams(Params param) => heroShow.RefreshHeroInfo(param.GetInt());
}
