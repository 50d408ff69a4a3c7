using Engine;
using GuideStepEnum = Tables.Enums.GuideStepEnum;

namespace Game;

// The pointing finger, as the screens that it leads through move it on.
public static class Finger
{
    public static void Point(GuideStepEnum step) =>
        Screens.ShowTip(UITipId.ForceGuide, Params.Factory.Create((int)step));

    // The player did what this step asked for: on to the next group, or away. "then" runs when nothing more waits.
    public static void Done(GuideStepEnum step, Action? then = null) =>
        Guides.ChangeGuide(
            step,
            isMore =>
            {
                if (isMore)
                    Point(Guides.ForceGuideDequeue());
                else
                {
                    Screens.HideTip(UITipId.ForceGuide);
                    then?.Invoke();
                }
            }
        );

    // The same, but whatever waits shall wait on.
    public static void Away(GuideStepEnum step) => Guides.ChangeGuide(step, _ => Screens.HideTip(UITipId.ForceGuide));

    // For controls that are made by code: the finger will find this one, until the player is through.
    public static void Find(SceneObject control, GuideStepEnum step)
    {
        if (Guides.IsFullGuideStep(step) && control.Get<UIGuideDriver>() == null)
            control.Add<UIGuideDriver>().AddGuideStep(step, false);
    }
}
