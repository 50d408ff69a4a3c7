using Engine;
using Tables;

namespace Game;

// Rules of dissolving (1) or of levels (2).
public sealed class PetRuleTip : ScreenCycle
{
    public Element decomposeGo,
        levelUpGo;

    protected override void OnSetParams(Params param)
    {
        decomposeGo.Shown = param.GetInt() == 1;
        levelUpGo.Shown = param.GetInt() == 2;
    }
}
