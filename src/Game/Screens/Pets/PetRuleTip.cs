using Engine;

namespace Game;

/// <summary>
/// Explains a rule of the pets. It is opened with <see cref="OfDissolving"/> or <see cref="OfLevels"/>.
/// </summary>
public sealed class PetRuleTip : ScreenCycle
{
    /// <summary>Which rule to show.</summary>
    public const int OfDissolving = 1,
        OfLevels = 2;

    public Element decomposeGo,
        levelUpGo;

    protected override void OnSetParams(Params param)
    {
        decomposeGo.Shown = param.GetInt() == OfDissolving;
        levelUpGo.Shown = param.GetInt() == OfLevels;
    }
}
