using Engine;
using Tables;

namespace Game;

// Stands on a control that the guide points at: for that step the control rises above the dark mask, and the finger finds it.
public sealed class UIGuideDriver : Component
{
    public List<Enums.GuideStepEnum> curGuideEnum = [];
    public bool isKeepCanvas; // stays raised afterwards
    public int m_SortingOrder = 25;

    protected override void Enabled() => Hear(Guides.OnGruideStepEnterAction, OnGuideConductAction);

    protected override void Disabled()
    {
        ((Element)Object).Order = null;
    }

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
            Guides.FingerTrans = control;
        }
        else if (!isKeepCanvas)
            control.Order = null;
    }
}
