using Engine;
using Tables;

namespace Game;

/// <summary>Explains dissolving (takes 1) or levels (takes 2).</summary>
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
