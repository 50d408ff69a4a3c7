using Engine;
using Tables;

namespace Game;

// The season's ladder: each level has a free and a gold reward; after the last one every level brings a box.
public sealed class LoopPassDlg : ScreenCycle
{
    const string Countdown = "LoopPassDlg_CD";
    const int Levels = 1,
        Boxes = 2;
    const int FreeBox = Item.IronBox,
        GoldBox = Item.SilverBox;
    const int GoldPass = 209,
        LongGoldPass = 210;

    public Label timeText,
        timeText_2,
        lvText,
        lvExpFillText,
        priceText_1,
        priceText_2,
        boxNumText,
        diamondText;
    public Picture lvFillImage,
        boxImage;
    public Element gotoActivityGo,
        inActivityGo,
        buyPanelGo,
        showGroupTrans,
        awardGroupTrans,
        boxTrans,
        boxRedPoint,
        diamondLevelUpGo;
    public UIAwardItem showItemGo;
    public UIPassLevelItem awardItemGo;
    public ScrollView scroll;

    [NonSerialized]
    List<UIPassLevelItem> itemList = [];

    [NonSerialized]
    int unitExp = 50,
        unitDiamond = 4,
        diamondNum;

    [NonSerialized]
    readonly Claim claim = new();

    static PassDataMgr.PassRecord Record => Pass.GetPassRecord();
    static PassConfig Table => Config._PassConfig;

    protected override void Created()
    {
        var settings = Config.GetCommonParam();
        unitExp = settings.PassLvExp;
        unitDiamond = settings.PassExpCost;
        var rows = Table.GetInfoList(Levels);
        itemList = CellList.Copies(awardItemGo, awardGroupTrans, rows.Count);
        for (var i = 0; i < rows.Count; i++)
            itemList[i].InitData(rows[i].level, this);
        boxTrans.SetLast();
        // All that the gold track holds, each item once.
        UIAwardItem.Fill(
            showItemGo,
            showGroupTrans,
            rows.SelectMany(row => row.goldList)
                .GroupBy(award => award.itemId)
                .Select(item => new PropItem { itemId = item.Key, number = item.Sum(award => award.number) })
        );
    }

    protected override void Enabled()
    {
        RefreshShow();
        NormalShow();
        RefreshAwardItem();
        // With the next level below the current one.
        scroll.ShowElement((Element)itemList[Math.Min(Record.lv, itemList.Count - 1)].Object);
    }

    protected override void Disabled() => Countdowns.Remove(Countdown);

    public void RefreshShow()
    {
        lvText.Text = $"Lv.{Record.lv}";
        lvFillImage.Fill = (float)Record.curExp / unitExp;
        lvExpFillText.Text = $"{Record.curExp}/{unitExp}";
        gotoActivityGo.Shown = !Record.isGoldPass;
        inActivityGo.Shown = Record.isGoldPass;
        boxImage.Sprite = SpriteResoursControl.Instance.GetForwardBoxIcon(Record.isGoldPass ? GoldBox : FreeBox);
        var boxes = Record.lv > Pass.freeMaxLevel ? Record.lv - Record.boxRewardIndex : 0;
        boxRedPoint.Shown = boxes > 0;
        boxNumText.Text = boxes > 0 ? $"x{boxes}" : "";

        // The next level for diamonds hangs under the current one.
        diamondLevelUpGo.Shown = Record.lv > 0 && Record.lv < Pass.freeMaxLevel;
        if (!diamondLevelUpGo.Shown)
            return;
        diamondLevelUpGo.SetParent(itemList[Record.lv - 1].Object, keepWorldPlace: false);
        diamondNum = (unitExp - Record.curExp) * unitDiamond;
        diamondText.Text = Common.ConvertIntToString(diamondNum);
    }

    public void NormalShow()
    {
        Countdowns.Regist(
            Countdown,
            (Record.closeTime - Clock.Now).TotalSeconds,
            left => timeText.Text = timeText_2.Text = CountdownText.DayForm(left),
            null
        );
        buyPanelGo.Hide();
        priceText_1.Text = Offers.Price(GoldPass);
        priceText_2.Text = Offers.Price(LongGoldPass);
    }

    public void RefreshAwardItem()
    {
        foreach (var item in itemList)
            item.Refresh();
    }

    // One claim takes all boxes that wait. Before, it shows what a box holds.
    public void Btn_OnGetBoxAwardClick()
    {
        if (Record.boxRewardIndex < Record.lv && Record.lv > Pass.freeMaxLevel)
            claim.Send(
                (host, reply) => Send.GetPassReward(host, reply, Record.lv, 2),
                "PassAward",
                items =>
                {
                    Pass.GetBoxReward();
                    if (!IsActive)
                        return;
                    Offers.ShowAward(items);
                    RefreshShow();
                }
            );
        else if (Table.GetInfoList(Boxes) is [var box, ..])
            Offers.Preview(boxImage, Record.isGoldPass ? box.goldList : box.freeList);
    }

    public void Btn_OnDiamondLevelUpClick()
    {
        if (Wallet.HasDiamonds(diamondNum, "LoopPass"))
            claim.Send(
                Send.PassLevelUp,
                reply =>
                {
                    Items.Spend(reply["items"], "PassLevelUp");
                    Pass.LevelUpDiamond();
                    if (!IsActive)
                        return;
                    RefreshShow();
                    RefreshAwardItem();
                }
            );
    }

    public void Btn_OnShowBuyPanelClick() => buyPanelGo.Show();

    public void Btn_OnCloseBuyPanelClick() => buyPanelGo.Hide();

    public void Btn_OnBuyClick(int payId) =>
        Host.CreateOrder(
            payId,
            _ =>
            {
                Pass.BuyGoldPass(payId == LongGoldPass ? Config.GetCommonParam().SuperPassLvUp : 0);
                RefreshShow();
                RefreshAwardItem();
                buyPanelGo.Hide();
            }
        );
}
