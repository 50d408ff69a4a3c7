using Engine;
using Tables;

namespace Game;

// The page of one VIP level.
public sealed class VipItem : Component
{
    const int MissingText = 7100001,
        RewardText = 7100002,
        PackText = 7100003,
        NotYetText = 7100006;
    const int BoughtText = 1019011;
    const int Reward = 0,
        Pack = 1;

    public List<Label> vipIndex; // the head, and those of reward and pack
    public Element vipIcon,
        unlockedEffects;
    public Label expTip,
        nowVipExpText;
    public Picture nowVipExp;
    public Element TQJLGetBtn,
        TQJLNo,
        tqjlItemParent,
        tqBuy,
        tqTyp,
        tqItemParent,
        tqBParentList;
    public Label TQJLNoDes,
        TQLBNoDes,
        tqBuyPrice;
    public UIAwardItem reItem,
        packItem;
    public TQBItem tqBItem;
    public VipAdBlock adBlock;

    [NonSerialized]
    VIPLevelInfo level;

    [NonSerialized]
    VipDlg vipDlg;

    [NonSerialized]
    List<TQBItem>? tqBItemList;

    [NonSerialized]
    readonly Claim[] claims = [new(), new()]; // a claim never keeps a paid pack waiting

    string Level => level.f_viplv.ToString();

    public void Init(int position, VipDlg dlg)
    {
        vipDlg = dlg;
        level = Config.vipLevelConfig.Rows[position];
        var points = Vip.vipData.currentExp;
        var record = Vip.vipData.pickedRecordsData.ElementAtOrDefault(position);
        vipIndex[0].Text = $"VIP{Level}";
        vipIndex[1].Text = Texts.Format(RewardText, $" <color=#FFDB00>VIP{Level}</color> ");
        vipIndex[2].Text = Texts.Format(PackText, Level);
        unlockedEffects.Shown = points >= level.f_exp;
        vipIcon.Grey = !unlockedEffects.Shown;

        expTip.Shown = points < level.f_exp;
        expTip.Text = Texts.Format(MissingText, level.f_exp - points);
        nowVipExp.Fill = (float)points / level.f_exp;
        nowVipExpText.Text = $"{Math.Min(points, level.f_exp)}/{level.f_exp}";

        var reward = record?.expPickupStatus ?? ClaimState.Open;
        TQJLGetBtn.Shown = reward == ClaimState.Done;
        TQJLNo.Shown = !TQJLGetBtn.Shown;
        TQJLNoDes.TextId = reward == ClaimState.Claimed ? Words.Claimed : NotYetText;

        var pack = record?.giftPickupStatus ?? ClaimState.Open;
        tqBuy.Shown = pack == ClaimState.Done;
        tqTyp.Shown = !tqBuy.Shown;
        TQLBNoDes.TextId = pack == ClaimState.Open ? NotYetText : BoughtText;
        tqBuyPrice.Text = Offers.Price(level.f_gift_id);

        if (tqBItemList == null)
            Build(position);
        else
            Describe(position);
        adBlock.AdInit(dlg);
    }

    void Build(int position)
    {
        UIAwardItem.Fill(
            reItem,
            tqjlItemParent,
            level.f_reward.Select(item => new PropItem { itemId = item.id, number = item.num })
        );
        UIAwardItem.Fill(packItem, tqItemParent, Config._payConfig.GetInfo(level.f_gift_id)?.awardList.Props() ?? []);
        tqBItemList = CellList.Copies(tqBItem, tqBParentList, level.f_privilege.Count);
        Describe(position);
        // What is new stands first, then what got better, the last one on top.
        foreach (var line in tqBItemList)
            if (line.IsBetter)
                line.Object.SetFirst();
        foreach (var line in tqBItemList)
            if (line.IsNew)
                line.Object.SetFirst();
    }

    void Describe(int position)
    {
        var below = position > 0 ? Config.vipLevelConfig.Rows[position - 1].f_privilege : null;
        for (var i = 0; i < tqBItemList!.Count; i++)
            tqBItemList[i].Init(level.f_privilege[i], below);
    }

    public void OnBtnClick(string button)
    {
        if (button == "TQJLGetBtn")
        {
            Get(level.f_viplv, Reward);
            Analytics.DoStatistics_VipRewardGet(Level, "1");
        }
        else
        {
            var bought = level;
            Analytics.DoStatistics_VipRewardGet(Level, "2");
            Host.CreateOrder(bought.f_gift_id, _ => Get(bought.f_viplv, Pack));
        }
    }

    // The pack, too, is handed out by this command; the payment only gives the right to it.
    public void Get(int level, int pickupType) =>
        claims[pickupType]
            .Send(
                (host, reply) => Send.BuyVipData(host, level, pickupType, reply),
                reply =>
                {
                    Vip.BuyVipDataBack(reply);
                    var items = Items.Gain(reply["items"], "VipDlg");
                    if (!IsActive)
                        return;
                    if (items.Count > 0)
                        Offers.ShowAward(items);
                    vipDlg.Init();
                }
            );

    public void ShopBtn()
    {
        Analytics.DoStatistics_VipGoPay(Level);
        vipDlg.Object.Hide();
        MenuBar.OnChangePanel(UIMenuBar.MenuType.Shop);
    }
}
