using Engine;
using Tables;

namespace Game;

/// <summary>
/// Stands on a control that the guide points at: for that step the control rises above the dark mask, and the finger
/// finds it.
/// </summary>
public sealed class UIGuideDriver : Component
{
    public List<Enums.GuideStepEnum> curGuideEnum = [];
    public bool isKeepCanvas; // stays raised afterwards
    public int m_SortingOrder = 25;

    /// <summary>The part of the control at which the finger points; the whole control when there is none.</summary>
    public Element? fingerTrans { get; set; }

    protected override void Enabled() => Hear(Guides.OnGruideStepEnterAction, OnGuideConductAction);

    protected override void Disabled() => ((Element)Object).Order = null;

    /// <summary>Lets one more step point at this control; with "isAlone", only that step.</summary>
    public void AddGuideStep(Enums.GuideStepEnum step, bool isAlone)
    {
        if (isAlone)
            curGuideEnum.Clear();
        if (!curGuideEnum.Contains(step))
            curGuideEnum.Add(step);
    }

    public void OnGuideConductAction(Enums.GuideStepEnum step)
    {
        var control = (Element)Object;
        if (curGuideEnum.Contains(step))
        {
            control.Order = m_SortingOrder;
            Guides.FingerTrans = fingerTrans ?? control;
            // Under the mask the player cannot scroll to it.
            if (control.GetInParents<ScrollView>() is { Vertical: true } list)
            {
                list.Stop();
                list.ShowElement(control);
            }
        }
        else if (!isKeepCanvas)
            control.Order = null;
    }
}
