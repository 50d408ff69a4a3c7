using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The season's ladder: each level has a free and a gold reward; after the last one every level brings a box.
/// </summary>
public sealed class LoopPassDlg : ScreenCycle
{
    const string Countdown = "LoopPassDlg_CD";

    const int FreeBox = Item.IronBox,
        GoldBox = Item.SilverBox;

    const int payId_1 = FixedPayIds.GoldPass,
        payId_2 = FixedPayIds.SuperPass;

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
        diamondNum;

    /// <summary>The diamonds that each missing point of a level's experience costs.</summary>
    public int unitDiamond => Settings.PassExpCost;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static PassDataMgr.PassRecord m_Record => Pass.GetPassRecord();
    static PassConfig Table => Config._PassConfig;

    protected override void Created()
    {
        unitExp = Settings.PassLvExp;
        var rows = Table.GetInfoList(PassRowType.Level);
        itemList = CellList.Copies(awardItemGo, awardGroupTrans, rows.Count);
        for (var i = 0; i < rows.Count; i++)
            itemList[i].InitData(rows[i].level);
        boxTrans.SetLast();
        // The offer of the gold pass shows all that its track holds, each item once.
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
        Hear(Pass.OnPassRefreshAction, Refresh);
        NormalShow();
        Refresh();

        // The list opens with the next level in view, and after the last one with the boxes.
        scroll.ShowElement(m_Record.lv < itemList.Count ? (Element)itemList[m_Record.lv].Object : boxTrans);
    }

    protected override void Disabled() => Countdowns.Remove(Countdown);

    void Refresh()
    {
        Countdowns.Regist(
            Countdown,
            (m_Record.closeTime - Clock.Now).TotalSeconds,
            left =>
            {
                timeText.Text = CountdownText.DayForm(left);
                timeText_2.Text = timeText.Text;
            },
            endAction: null
        );
        RefreshShow();
        RefreshAwardItem();
    }

    /// <summary>Fills the head, the box and the level-up button.</summary>
    public void RefreshShow()
    {
        lvText.Text = $"Lv.{m_Record.lv}";
        lvFillImage.Fill = (float)m_Record.curExp / unitExp;
        lvExpFillText.Text = $"{m_Record.curExp}/{unitExp}";
        gotoActivityGo.Shown = !m_Record.isGoldPass;
        inActivityGo.Shown = m_Record.isGoldPass;
        boxImage.Sprite = SpriteResoursControl.Instance.GetForwardBoxIcon(m_Record.isGoldPass ? GoldBox : FreeBox);
        var boxes = m_Record.lv > Pass.freeMaxLevel ? m_Record.lv - m_Record.boxRewardIndex : 0;
        boxRedPoint.Shown = boxes > 0;
        boxNumText.Text = boxes > 0 ? $"x{boxes}" : "";

        // The next level for diamonds hangs under the current one.
        diamondLevelUpGo.Shown = m_Record.lv > 0 && m_Record.lv < Pass.freeMaxLevel;
        if (!diamondLevelUpGo.Shown)
            return;
        diamondLevelUpGo.SetParent(itemList[m_Record.lv - 1].Object, keepWorldPlace: false);
        diamondNum = Settings.PassLevelPrice(m_Record.curExp);
        diamondText.Text = Common.ConvertIntToString(diamondNum);
    }

    /// <summary>Closes the offer of the gold pass and writes its prices.</summary>
    public void NormalShow()
    {
        buyPanelGo.Hide();
        priceText_1.Text = Offers.Price(payId_1);
        priceText_2.Text = Offers.Price(payId_2);
    }

    public void RefreshAwardItem()
    {
        foreach (var item in itemList)
            item.Refresh();
    }

    // One claim takes all boxes that wait. While none waits, the press shows what a box holds.
    public void Btn_OnGetBoxAwardClick()
    {
        if (m_Record.boxRewardIndex < m_Record.lv && m_Record.lv > Pass.freeMaxLevel)
            claim.Send(
                (host, reply) => Send.GetPassReward(host, reply, m_Record.lv, PassTrack.Box),
                "PassAward",
                items =>
                {
                    Pass.GetBoxReward();
                    if (IsActive)
                        Offers.ShowAward(items);
                }
            );
        else if (Table.GetInfoList(PassRowType.Box) is [var box, ..])
            Offers.Preview(boxImage, m_Record.isGoldPass ? box.goldList : box.freeList);
    }

    public void Btn_OnDiamondLevelUpClick()
    {
        if (Wallet.HasDiamonds(diamondNum, "LoopPass"))
            claim.Send(
                Send.PassLevelUp,
                reply =>
                {
                    Items.SpendOf(reply, "PassLevelUp");
                    Pass.LevelUpDiamond();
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
                Pass.BuyGoldPass(payId == payId_2 ? Settings.SuperPassLvUp : 0);
                buyPanelGo.Hide();
            }
        );
}
