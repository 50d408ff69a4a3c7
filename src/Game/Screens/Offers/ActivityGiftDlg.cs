using Engine;

namespace Game;

/// <summary>A timed event. Its panel is made anew at each showing, so that it may look different next time.</summary>
public sealed class ActivityGiftDlg : ScreenCycle
{
    public Element parentTrans;

    [NonSerialized]
    Element? curActiveGo;

    protected override void Enabled()
    {
        curActiveGo?.Destroy();
        curActiveGo = Ui.Current.Layouts.Make(Config.activityPrefab, parentTrans, shown: true);
        curActiveGo.Get<ActivityGiftPanel>()!.InitData(this);
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Host.OnDequeueActionInvoke();
    }
}
