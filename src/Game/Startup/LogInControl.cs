using Engine;

namespace Game;

/// <summary>Tells analytics how long the game was in use, whenever it comes to the front or leaves it.</summary>
public sealed class LogInControl : Service<LogInControl>
{
    const string Key_Brackwind_LogOutTime = "Key_Brackwind_LogOutTime";

    double logTime;

    /// <summary>A rewarded ad is playing; the log-out report says so.</summary>
    public bool isPlayAd;

    protected override void Created()
    {
        HearAlways(
            Application.Instance.FocusChanged,
            focused =>
            {
                if (focused)
                    LogIn(logType: 0);
                else
                    LogOut();
            }
        );
        HearAlways(Application.Instance.Paused, _ => LogOut());
        HearAlways(Application.Instance.Quitting, LogOut);
    }

    protected override void Frame() => logTime += Clock.RawDelta;

    /// <summary>Reports that the player is back, and after how long. The type of the log-in changes nothing.</summary>
    public void LogIn(int logType)
    {
        var lastLogTime = SavedDate.Read(Preferences.Instance.Text(Key_Brackwind_LogOutTime)) ?? Clock.Now;
        logTime = 0;
        Analytics.DoStatistics_LogIn(lastLogTime, (int)Math.Round((Clock.Now - lastLogTime).TotalSeconds));
    }

    public void LogOut()
    {
        var scene = UIMgr.IsThere ? UIMgr.Instance.ReturnWindowsShowInfo() : "None";
        Analytics.UserSet(UserSetType.UserSet, "last_logout_scene", scene);
        Analytics.DoStatistics_LogOut((int)Math.Round(logTime), scene, isPlayAd ? "TRUE" : "FALSE");
        Preferences.Instance.Set(Key_Brackwind_LogOutTime, SavedDate.Write(Clock.Now));
    }
}
