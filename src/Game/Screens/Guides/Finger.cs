using Engine;
using GuideStepEnum = Tables.Enums.GuideStepEnum;

namespace Game;

/// <summary>The pointing finger, as the screens that it leads through move it on.</summary>
public static class Finger
{
    /// <summary>Darkens the screen and points at the control of this step.</summary>
    public static void Point(GuideStepEnum step) =>
        Screens.ShowTip(UITipId.ForceGuide, Params.Factory.Create((int)step));

    /// <summary>
    /// Points at the next queued step; false when there is none. A step waits for the introductions before it.
    /// </summary>
    public static bool Next()
    {
        if (Guides.m_ForceGuideQueue.Count == 0 || Guides.m_GuideQueue.Count > 0)
            return false;
        Point(Guides.ForceGuideDequeue());
        return true;
    }

    /// <summary>Moves on to the next queued step. Without one the finger goes away, and "then" runs.</summary>
    public static void MoveOn(Action? then)
    {
        if (Next())
            return;
        Screens.HideTip(UITipId.ForceGuide);
        then?.Invoke();
    }

    /// <summary>Records this step, if the finger points at it, and moves on.</summary>
    public static void Done(GuideStepEnum step, Action? then = null) => Guides.ChangeGuide(step, _ => MoveOn(then));

    /// <summary>
    /// Records this step, if the finger points at it, and takes the finger away; queued steps wait on.
    /// </summary>
    public static void Away(GuideStepEnum step) => Guides.ChangeGuide(step, _ => Screens.HideTip(UITipId.ForceGuide));

    /// <summary>
    /// Makes a control that code has built the target of a step, unless the player is through with it.
    /// </summary>
    public static void Find(SceneObject control, GuideStepEnum step)
    {
        if (Guides.IsFullGuideStep(step) && control.Get<UIGuideDriver>() == null)
            control.Add<UIGuideDriver>().AddGuideStep(step, isAlone: false);
    }
}
