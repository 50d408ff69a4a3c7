using Engine;
using Tables;
using static Game.BoxStageDataMgr;

namespace Game;

// The boxes won in the box stages, which take their time to open. Their cell, their dialog and the pet licence share these steps.
public static class TimeBoxes
{
    public const int Waiting = 0,
        Counting = 1,
        Ready = 2;
    public const int Start = 1,
        Open = 2,
        OpenNow = 3,
        LevelUp = 4,
        CutTime = 5;
    const int TimeText = 9010065,
        Unit = 720,
        MostUnits = 250;

    public static PetBoxInfo? Row(this TimeBoxRecord box) => Config._petBoxConfig.GetInfo(box.boxId);

    // On the device's clock, which only draws: whether it is ready the server knows.
    public static float Left(this TimeBoxRecord box) =>
        box.cdSeconds - (float)(World.Current.Clock.Now - box.timeRefresh).TotalSeconds;

    public static string Time(float seconds) => Texts.Format(TimeText, (int)seconds / 3600, (int)seconds % 3600 / 60);

    // How near the promised box is.
    public static void ShowGuarantee(Picture box, Picture fill, Label text)
    {
        var (id, left) = (Boxes.GetGuaranteeBoxId, Boxes.GetGuaranteeBoxFillCount);
        var all = Config._petBoxConfig.GetInfo(id)?.guaranteeTimes ?? 0;
        box.Sprite = SpriteResoursControl.Instance.GetForwardBoxIcon(id);
        fill.Fill = all > 0 ? (float)(all - left) / all : 0;
        text.Text = $"{all - left}/{all}";
    }

    // Diamonds to open it at once, before any discount.
    public static int Price(int state, float left, PetBoxInfo row) =>
        row.addSpeedPay
        * (state == Counting ? Math.Clamp(1 + (int)MathF.Floor(left / Unit), 1, MostUnits) : row.lockTime / Unit);

    // The pet licence makes that cheaper, by so many percent.
    public static int Discounted(int price, int percent) => (int)MathF.Round((1 - percent * .01f) * price);

    // What was inside is the player's; now it is shown.
    public static OpenBoxInfo Gain(int boxId, Json items, string tag)
    {
        var gains = Items.Gain(items, tag);
        return new()
        {
            boxId = boxId,
            num = gains.Count,
            propList = gains,
        };
    }

    public static void Show(OpenBoxInfo opened) => Screens.ShowDlg(UIDlgId.OpenTimeBox, Params.Factory.Create(opened));

    static void Send(Claim claim, TimeBoxRecord box, int op, Action<Json> booked) =>
        claim.Send((host, cb) => ServerSystem.Instance.StageBoxOperate(host, cb, box.boxInsId, op), booked);

    // A ready box opens for nothing, any other one for diamonds.
    public static void Take(Claim claim, TimeBoxRecord box, int op, Action<OpenBoxInfo> shown) =>
        Send(
            claim,
            box,
            op,
            reply =>
            {
                var opened = Gain(box.boxId, reply["items"], $"OpenTimeBox_{(op == Open ? box.boxId : box.boxInsId)}");
                if (op == OpenNow)
                    Items.Spend(Item.Diamonds, reply["payDiamond"].Int, $"OpenTimeBox_{box.boxId}");
                Analytics.DoStatistics_BoxStageBoxOpen(
                    box.boxId.ToString(),
                    op == Open ? "2" : "1",
                    opened.propList.Select(item => (item.itemId.ToString(), item.number.ToString()))
                );
                Boxes.OperateTimeBox(box.boxInsId, op, null);
                shown(opened);
            }
        );

    // Started, made better, or hurried along: the box stays, changed.
    public static void Change(Claim claim, TimeBoxRecord box, int op, Action? done = null) =>
        Send(
            claim,
            box,
            op,
            reply =>
            {
                Boxes.OperateTimeBox(box.boxInsId, op, Read(reply["box"], box.positionId));
                done?.Invoke();
            }
        );
}
