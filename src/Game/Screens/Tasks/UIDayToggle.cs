using Engine;

namespace Game;

/// <summary>The tab of one of the seven days. It is locked until its day has come.</summary>
public sealed class UIDayToggle : Component
{
    public int dayId = 1;
    public Element lockedGo,
        redPointGo,
        selectGo;
    public Label dayText;

    [NonSerialized]
    SevenDayDlg _dlg;

    [NonSerialized]
    int curDay;

    /// <summary>Redraws the tab for the day that has come, from 1.</summary>
    public void OnRefresh(int day, SevenDayDlg dlg)
    {
        curDay = day;
        _dlg = dlg;
        dayText.Text = dayId.ToString();
        lockedGo.Shown = curDay < dayId;
        RefreshSelect(curDay);
        RefreshRedPoint();
    }

    public void RefreshRedPoint() => redPointGo.Shown = curDay >= dayId && Week.IsHaveFinishTask(dayId);

    /// <summary>Lights the tab if that day is its own.</summary>
    public void RefreshSelect(int day) => selectGo.Shown = day == dayId;

    public void Btn_OnSelectClick()
    {
        if (curDay >= dayId)
            _dlg.SelectDay(dayId);
        else
            Overlay.ShowCommonTipsEffect(Words.Locked);
    }
}
