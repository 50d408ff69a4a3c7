using Engine;
using Tables;

namespace Game;

/// <summary>The one way from the main window into a run.</summary>
public static class Entrance
{
    /// <summary>Names the stage that the player will probably start, so that its ground is painted by then.</summary>
    public static void Expect(int stageId, Enums.StageType type)
    {
        if (GameInsideData.StagesOf(type).GetInfo(stageId) is { } stage)
            Theatre.Instance.LikelyLand = Config._mapItemListConfig.LandOf(stage.prefabName);
    }

    /// <summary>Clears the screen and starts the run; "begun" follows in the same frame.</summary>
    public static void Begin(int stageId, Enums.StageType type, Action? begun = null) =>
        Enter(() =>
        {
            Run.InitData(stageId, type);
            begun?.Invoke();
        });

    /// <summary>Clears the screen and goes on with the run that was left in the middle.</summary>
    public static void Resume() => Enter(Run.ParseGameInsideData);

    static void Enter(Action start) =>
        AwaitHeroTip.Before(() =>
        {
            // What still waits to open, or was opened by a late reply, must not lie over the run.
            Host.autoQueue.Clear();
            Screens.HideAllDlgAndTip();
            start();
        });

    /// <summary>
    /// Takes the stamina, shows its price rising and then calls "begin"; no press counts meanwhile.
    /// Without enough stamina it offers more and returns false.
    /// </summary>
    public static bool Pay(int stamina, string source, Action begin)
    {
        var isPaid = false;
        Stamina.Buy(stamina, isEnough => isPaid = isEnough, source);
        Screens.ShowTip(isPaid ? UITipId.Mask : UITipId.Pow);
        if (isPaid)
            Overlay.CreatePowerEffect(begin, stamina);
        return isPaid;
    }

    /// <summary>Starts a new player's first run, which costs nothing and begins with the hint on how to walk.</summary>
    public static void BeginFirstRun(int stageId) =>
        Begin(
            stageId,
            Enums.StageType.Normal,
            () =>
            {
                Guides.GuideEnqueue(Enums.GuideStep.FirstEnterGame);
                Screens.ShowTip(UITipId.NoviceGuide);
            }
        );

    /// <summary>
    /// Leads from any run back to the main window; with a reason, what opens there by itself follows.
    /// </summary>
    public static void GoHome(PropTriggerType? reason = null)
    {
        GameState.SetTimeScale_Force(1);
        Screens.ChangeWindow(UIWindowID.Main);
        Run.ClearScene();
        if (reason is { } why)
            Host.OnAddActionQueueClick(why);
    }
}
