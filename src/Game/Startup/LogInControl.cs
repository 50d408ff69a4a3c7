using Engine;

namespace Game;

// How long the game is in use, told to analytics whenever it comes to the front or leaves it.
public sealed class LogInControl : Service<LogInControl>
{
    const string Key_Brackwind_LogOutTime = "Key_Brackwind_LogOutTime";

    float logTime;

    public bool isPlayAd;

    protected override void Created()
    {
        HearAlways(
            Application.Instance.FocusChanged,
            focused =>
            {
                if (focused)
                    LogIn();
                else
                    LogOut();
            }
        );
        HearAlways(Application.Instance.Paused, _ => LogOut());
        HearAlways(Application.Instance.Quitting, LogOut);
    }

    protected override void Frame() => logTime += Clock.RawDelta;

    public void LogIn()
    {
        var lastLogTime = SavedDate.Read(Preferences.Instance.Text(Key_Brackwind_LogOutTime)) ?? Clock.Now;
        logTime = 0;
        Analytics.DoStatistics_LogIn(lastLogTime, (int)Math.Round((Clock.Now - lastLogTime).TotalSeconds));
    }

    public void LogOut()
    {
        var scene = UIMgr.IsThere ? UIMgr.Instance.ReturnWindowsShowInfo() : "None";
        Analytics.UserSet(UserSetType.UserSet, "last_logout_scene", scene);
        Analytics.DoStatistics_LogOut((int)MathF.Round(logTime), scene, isPlayAd ? "TRUE" : "FALSE");
        Preferences.Instance.Set(Key_Brackwind_LogOutTime, SavedDate.Write(Clock.Now));
    }
}
