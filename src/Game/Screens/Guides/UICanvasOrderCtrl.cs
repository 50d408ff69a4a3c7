using Engine;
using Tables;

namespace Game;

/// <summary>
/// Lifts what a forced step is about, such as a bubble or a whole dialog, above the guide's mask so that it can be
/// read.
/// It takes no presses meanwhile; only the guided control, which lies higher still, does.
/// </summary>
public sealed class UICanvasOrderCtrl : Component
{
    public List<Enums.GuideStepEnum> curGuideEnums = [];

    /// <summary>What is lifted; without a list, the element that this stands on.</summary>
    public List<Element>? canvasList;
    public int normalOrder = 1,
        targetOrder = 1;

    /// <summary>Outside its steps it lies in the tree's order again, and not at the normal order.</summary>
    public bool isHideOverrideSorting = true;

    protected override void Enabled()
    {
        OnGuideConductAction(Enums.GuideStepEnum.Empty);
        Hear(Guides.OnGruideStepEnterAction, OnGuideConductAction);
    }

    public void OnGuideConductAction(Enums.GuideStepEnum step)
    {
        var isLifted = curGuideEnums.Contains(step);
        int? restingOrder = isHideOverrideSorting ? null : normalOrder;
        foreach (var canvas in canvasList ?? [(Element)Object])
        {
            canvas.Order = isLifted ? targetOrder : restingOrder;
            canvas.IsOnlySeen = isLifted;
        }
    }
}
