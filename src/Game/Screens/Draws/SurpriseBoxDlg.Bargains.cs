using Engine;
using Protocol;
using Tables;
using static Game.SurpriseBoxDataMgr;

namespace Game;

// The bargain boxes, sold one after the other, the two companions that each opens, and what is inside them all.
public sealed partial class SurpriseBoxDlg
{
    const int LockedText = 9010000;
    const int BargainIcon = 1; // its place in iconBtnList

    static readonly string[] discountIconList =
    [
        "surprise_crate(leaf,gold)",
        "surprise_crate(sky,gold)",
        "surprise_crate(grape,gold)",
        "surprise_crate(berry,gold)",
    ];

    public Button discountBtn,
        surpriseItemBtn0,
        surpriseItemBtn1;
    public Label discountBtnText,
        surpriseItemBtn0Text,
        surpriseItemBtn1Text;
    public Element surpriseItem0,
        surpriseItem1,
        awardTip;
    public Picture DiscountIcon;
    public UIAwardItem awardItem;

    /// <summary>The pictures of the day's box, the bargain and its two companions.</summary>
    public List<Element> iconBtnList;

    /// <summary>The bubble with a box's contents, and its arrow, which is moved to the box.</summary>
    public Element boxTip,
        boxTipBubble,
        boxTipCenter;
    public BoxTipItem boxTipItem;

    [NonSerialized]
    readonly List<BoxTipItem> surprisedBoxRandomList = [];

    [NonSerialized]
    readonly List<UIAwardItem> awardItemList = [];

    // The bargain that is shown, and its companions.
    [NonSerialized]
    PreviewBoxData tx_PreviewBoxData = new(),
        previewBoxData0 = new(),
        previewBoxData1 = new();

    static SurprisedBoxConfig BoxRows => Config._surprisedBoxConfig;
    int boxBuyId0 => tx_PreviewBoxData.boxId;

    // Shows the bargain on sale, or else the last one bought. Companions that can be had stand before it in the list.
    void SurpriseInit()
    {
        var boxes = Surprise.previewBoxData;
        var sale = boxes.Find(box => box is { boxType: SurpriseBoxType.Bargain, pickupState: BargainState.Offered });
        var bought = boxes.FindAll(box => box is { boxType: SurpriseBoxType.Bargain, pickupState: BargainState.Gone });
        var seen = sale == null ? boxes : boxes[..boxes.IndexOf(sale)];
        tx_PreviewBoxData = sale ?? bought.LastOrDefault() ?? new();
        previewBoxData0 =
            seen.FindLast(box => box.boxType == SurpriseBoxType.FirstCompanion)
            ?? Coming(boxBuyId0 + SurpriseBoxId.CompanionStep);
        previewBoxData1 =
            seen.FindLast(box => box.boxType == SurpriseBoxType.SecondCompanion)
            ?? Coming(boxBuyId0 + 2 * SurpriseBoxId.CompanionStep);

        DiscountIcon.Sprite = discountIconList[
            Math.Clamp(boxBuyId0, FixedPayIds.FirstBargain, FixedPayIds.LastBargain) - FixedPayIds.FirstBargain
        ];
        discountBtn.Skin = Ui.Current.Skin(sale != null ? "button amber" : "button stone");
        if (sale != null)
            discountBtnText.Text = Offers.Price(sale.boxId);
        else
            discountBtnText.Text = Texts.Lookup(bought.Count >= FixedPayIds.Bargains.Length ? DoneText : Words.Claimed);
        ShowCompanion(surpriseItem0, surpriseItemBtn0, surpriseItemBtn0Text, previewBoxData0);
        ShowCompanion(surpriseItem1, surpriseItemBtn1, surpriseItemBtn1Text, previewBoxData1);
    }

    // The server does not list a companion before its bargain is bought; the table knows it.
    static PreviewBoxData Coming(int boxId)
    {
        if (BoxRows.GetInfo(boxId) is not { } row)
            return new();
        return new()
        {
            boxId = row.f_box_id,
            boxType = row.f_type,
            itemsProbability = row.surprisedBoxHaveToList,
            itemsRewardList = row.surprisedBoxRandomList,
        };
    }

    static void ShowCompanion(Element place, Button button, Label text, PreviewBoxData box)
    {
        place.Shown = box.boxId != 0;
        button.Skin = Ui.Current.Skin(box.pickupState == BargainState.Offered ? "button leaf" : "button stone");
        text.TextId = box switch
        {
            { pickupState: BargainState.NotOffered } => LockedText,
            { pickupState: BargainState.Offered } => OpenText,
            {
                boxId: FixedPayIds.LastBargain + SurpriseBoxId.CompanionStep
                    or FixedPayIds.LastBargain + 2 * SurpriseBoxId.CompanionStep
            } => DoneText,
            _ => Words.Claimed,
        };
    }

    void TakeCompanion(PreviewBoxData box)
    {
        if (box.pickupState != BargainState.Offered)
            return;
        claim.Send(
            (host, cb) => Send.BuyBox(host, cb, $"{box.boxId}"),
            reply =>
            {
                Surprise.BuyBoxBack(reply);
                Reward();
                AskAfterBox();
            }
        );
    }

    // The box's reply has only its contents. The red point needs the new states even when the dialog has gone.
    static void AskAfterBox() => Send.GetSurpriseBoxData(Host, Surprise.GetSurpriseBoxDataBack);

    void BuyBargain()
    {
        var boxId = boxBuyId0;
        if (tx_PreviewBoxData.pickupState == BargainState.Offered)
            Host.CreateOrder(boxId, _ => CallBack_Buy(boxId));
    }

    // The bargain has been paid for: fetches its contents.
    void CallBack_Buy(int boxId) =>
        Send.BuyBox(
            Host,
            reply =>
            {
                Surprise.BuyBoxBack(reply);
                Analytics.DoStatistics_OpenPayBoxActivity($"{boxId}");
                THReward();
                AskAfterBox();
            },
            $"{boxId}",
            Host.RepairIfFailed(AskAfterBox)
        );

    // A bargain shows what it held in a panel of its own.
    void THReward()
    {
        var items = Grant();
        if (!IsActive)
            return;
        awardItemList.Fill(awardItem, items, (cell, item) => cell.InitData(item));
        awardTip.Show();
    }

    void ShowContents(int icon, List<SurprisedBoxHave> contents)
    {
        CreateBoxTipItem(contents);
        ChangeBoxTipPosition(icon);
    }

    /// <summary>Fills the bubble. Do this before placing it, as its width follows its contents.</summary>
    public void CreateBoxTipItem(List<SurprisedBoxHave> contents) =>
        surprisedBoxRandomList.Fill(boxTipItem, contents, (cell, item) => cell.Init(item));

    /// <summary>Shows the bubble below one of the dialog's four boxes.</summary>
    public void ChangeBoxTipPosition(int id) => ChangeBoxTipPosition2(iconBtnList[id], id == BargainIcon);

    /// <summary>Shows the bubble below any box. That of a bargain also names the make-up day that it brings.</summary>
    public void ChangeBoxTipPosition2(Element point, bool isBargain)
    {
        const float side = 16;
        buKaiTip2.Shown = isBargain;
        boxTip.Show();
        var tip = point.Center with { Y = point.Center.Y - point.Height / 2 };
        var most = Math.Max((Ui.Width - boxTipBubble.Width) / 2 - side, 0);
        boxTipCenter.Position = new(tip, 0);
        boxTipBubble.Position = new(Math.Clamp(tip.X, -most, most), tip.Y - 13, 0);
    }
}
