using Engine;
using Tables;
using static Game.BoxStageDataMgr;

namespace Game;

/// <summary>What the slot, the dialog and the tips of the timed boxes share.</summary>
public static class TimeBoxes
{
    const int TimeText = 9010065;

    /// <summary>A box's row in its table.</summary>
    public static PetBoxInfo? Row(this TimeBoxRecord box) => Config._petBoxConfig.GetInfo(box.boxId);

    /// <summary>
    /// The seconds left by the device's clock. It only draws them; the server says when a box is ready.
    /// </summary>
    public static float Left(this TimeBoxRecord box) =>
        box.cdSeconds - (float)(World.Current.Clock.Now - box.timeRefresh).TotalSeconds;

    /// <summary>Writes seconds as hours and minutes.</summary>
    public static string Time(float seconds) => Texts.Format(TimeText, (int)seconds / 3600, (int)seconds % 3600 / 60);

    /// <summary>Shows which box is promised, and how near it is.</summary>
    public static void ShowGuarantee(Picture box, Picture fill, Label text)
    {
        var id = Boxes.GetGuaranteeBoxId;
        var left = Boxes.GetGuaranteeBoxFillCount;
        var all = Config._petBoxConfig.GetInfo(id)?.guaranteeTimes ?? 0;
        box.Sprite = SpriteResoursControl.Instance.GetForwardBoxIcon(id);
        fill.Fill = all > 0 ? (float)(all - left) / all : 0;
        text.Text = $"{all - left}/{all}";
    }

    /// <summary>Opens the dialog that shows what a box held.</summary>
    public static void Show(OpenBoxInfo opened) => Screens.ShowDlg(UIDlgId.OpenTimeBox, Params.Factory.Create(opened));

    /// <summary>Has the server open a box, books it, and then hands its contents to "shown".</summary>
    public static void Take(Claim claim, TimeBoxRecord box, int op, Action<OpenBoxInfo> shown, Action? ifOpen = null) =>
        Operate(claim, box, op, reply => shown(Boxes.TakeTimeBox(box, op, reply)), ifOpen);

    /// <summary>Has the server start a box, make it better or hurry it along.</summary>
    public static void Change(Claim claim, TimeBoxRecord box, int op, Action? ifOpen = null) =>
        Operate(claim, box, op, reply => Boxes.ChangeTimeBox(box, op, reply), ifOpen);

    static void Operate(Claim claim, TimeBoxRecord box, int op, Action<Json> booked, Action? ifOpen) =>
        claim.Send((host, cb) => Send.StageBoxOperate(host, cb, box.boxInsId, op), booked, ifOpen);
}
