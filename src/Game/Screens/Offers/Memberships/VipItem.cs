using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The page of one VIP level. In its given names "tqjl" is the level's reward, "tq" and "tqlb" its pack, "tqB" a
/// privilege.
/// </summary>
public sealed partial class VipItem : Component
{
    const int MissingText = 7100001,
        RewardText = 7100002,
        PackText = 7100003,
        NotYetText = 7100006,
        BoughtText = 1019011;
    const int FirstPrivilegeText = 1251001,
        Privileges = 14;

    // The text of each privilege, by its id - 1.
    static readonly int[] tqDesList = [.. Enumerable.Range(FirstPrivilegeText, Privileges)];

    /// <summary>The headings of the page, of the reward and of the pack.</summary>
    public List<Label> vipIndex;
    public Picture vipIcon,
        nowVipExp;
    public Element unlockedEffects,
        expTip;
    public Label nextVipEXP,
        nowVipExpText;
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
    public TQItem reItem;
    public TQBItem tqBItem;

    [NonSerialized]
    VipInfo vipInfo;

    [NonSerialized]
    VipDlg vipDlg;

    [NonSerialized]
    readonly List<TQBItem> tqBItemList = [];

    [NonSerialized]
    readonly List<SceneObject> addNewList = [],
        changeList = [];

    // One for each kind, so that a running claim never swallows a paid pack.
    [NonSerialized]
    readonly Claim[] claims = [new(), new()];

    /// <summary>The privileges of the level below; null on the first page.</summary>
    public List<VipRewardItem>? PrivilegesBelow =>
        vipDlg.vipInfoList.ElementAtOrDefault(vipInfo.level - 2)?.tqBItemInfo;

    /// <summary>The name of a level's picture.</summary>
    public static string SpriteOf(int level) => SpriteResoursControl.Instance.GetVipSprite(level);

    /// <summary>Fills the page with its level.</summary>
    public void Init(VipInfo info, VipDlg dlg)
    {
        if (vipInfo == null)
        {
            CreateCells(info.tqjlItem, tqjlItemParent);
            CreateCells(info.tqItemInfo, tqItemParent);
        }
        vipInfo = info;
        vipDlg = dlg;
        ShowHead();
        ShowStates();
        ShowPrivileges();
        AdInit();
    }

    void CreateCells(List<VipRewardItem> items, Element parent)
    {
        foreach (var (cell, item) in CellList.Copies(reItem, parent, items.Count).Zip(items))
            cell.Init(item.id, item.rewardNum);
    }

    void ShowHead()
    {
        var points = vipInfo.nowVipEXP;
        var needed = vipInfo.allVipExp;
        vipIndex[0].Text = $"VIP{vipInfo.vipIndex}";
        vipIndex[1].Text = Texts.Format(RewardText, $" <color=#FFDB00>VIP{vipInfo.vipIndex}</color> ").Trim();
        vipIndex[2].ShowText(PackText, vipInfo.vipIndex);
        vipIcon.Sprite = SpriteOf(vipInfo.level);
        vipIcon.Grey = !vipInfo.vipType;
        unlockedEffects.Shown = vipInfo.vipType;
        expTip.Shown = points < needed;
        nextVipEXP.ShowText(MissingText, needed - points);
        nowVipExp.Fill = (float)points / needed;
        nowVipExpText.Text = $"{Math.Min(points, needed)}/{needed}";
    }

    void ShowStates()
    {
        TQJLGetBtn.Shown = vipInfo.rightRewardType == ClaimState.Done;
        TQJLNo.Shown = !TQJLGetBtn.Shown;
        TQJLNoDes.TextId = vipInfo.rightRewardType == ClaimState.Claimed ? Words.Claimed : NotYetText;

        tqBuy.Shown = vipInfo.tqTyp == ClaimState.Done;
        tqTyp.Shown = !tqBuy.Shown;
        TQLBNoDes.TextId = vipInfo.tqTyp == ClaimState.Open ? NotYetText : BoughtText;
        tqBuyPrice.Text = vipInfo.tqBuyPrice;
    }

    // New privileges stand first, then those that got better.
    void ShowPrivileges()
    {
        addNewList.Clear();
        changeList.Clear();
        tqBItemList.Fill(tqBItem, vipInfo.tqBItemInfo, (line, privilege) => line.Init(privilege, tqDesList, this));
        foreach (var line in changeList.Concat(addNewList))
            line.SetFirst();
    }

    /// <summary>Notes a line whose privilege the level below lacks.</summary>
    public void AddNew(SceneObject line) => addNewList.Add(line);

    /// <summary>Notes a line whose amount is larger than on the level below.</summary>
    public void Change(SceneObject line) => changeList.Add(line);

    public void OnBtnClick(string button)
    {
        switch (button)
        {
            case "TQJLGetBtn":
                Get(vipInfo.level, VipPickup.LevelReward);
                Analytics.DoStatistics_VipRewardGet(vipInfo.vipIndex, "1");
                break;
            case "TQLBGetBtn":
                Analytics.DoStatistics_VipRewardGet(vipInfo.vipIndex, "2");
                Host.CreateOrder(vipInfo.tqlbId, CallBack_Buy);
                break;
            case "AdBtn":
                WatchAd();
                break;
        }
    }

    // The payment only gives the right to the pack; the claim command hands it out.
    void CallBack_Buy(Json delivery) => Get(vipInfo.level, VipPickup.PaidPack);

    void Get(int level, int pickupType) =>
        claims[pickupType]
            .Send(
                (host, reply) =>
                    Send.BuyVipData(
                        host,
                        level,
                        pickupType,
                        reply,
                        pickupType == VipPickup.PaidPack ? Host.RepairIfFailed(Host.GetVipData) : null
                    ),
                reply =>
                {
                    Vip.BuyVipDataBack(reply);
                    Reward(Items.GainOf(reply, "VipDlg"));
                }
            );

    void Reward(List<PropItem> items)
    {
        if (!IsActive)
            return;
        if (items.Count > 0)
            Offers.ShowAward(items);
        vipDlg.Init();
    }

    public void ShopBtn()
    {
        Analytics.DoStatistics_VipGoPay(vipInfo.vipIndex);
        vipDlg.Object.Hide();
        // Over a run there is no shop to go to.
        if (!Halts.IsRunOn)
            MenuBar.Choose(UIMenuBar.MenuType.Shop);
    }
}
