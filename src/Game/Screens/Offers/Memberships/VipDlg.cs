using Engine;
using Protocol;

namespace Game;

/// <summary>A page for each VIP level, with its points, privileges, reward and pack.</summary>
public sealed class VipDlg : ScreenCycle
{
    public VipItem vipItem;
    public VipItemParent vipItemParent;
    public Element vipTip,
        waitGo;

    [NonSerialized]
    readonly List<VipItem> vipItemList = [];

    [NonSerialized]
    Routine asking;

    /// <summary>The levels as of the last reply, lowest first.</summary>
    [field: NonSerialized]
    public List<VipInfo> vipInfoList { get; private set; } = [];

    /// <summary>The video's command. All pages offer the same video, so they wait for it together.</summary>
    public Claim AdClaim { get; } = new();

    protected override void Enabled()
    {
        vipTip.Hide();
        Hear(Vip.ActionBack1, Rebuild);
        if (vipItemList.Count > 0)
            Rebuild();
        Init();
    }

    // The points of a video may still be flying to the bar, and the level is asked for only when they land.
    protected override void Disabled()
    {
        if (Vip.IsBehind && WindowNodeControl.IsThere)
            Host.GetVipData();
    }

    /// <summary>
    /// Asks for the VIP data. Every such reply fills the pages, whoever asked; before the first there are none.
    /// </summary>
    public void Init()
    {
        asking.Stop();
        asking = Start(Asking.While(waitGo, () => Send.GetVipData(this, Vip.GetVipDataBack)));
    }

    void Rebuild()
    {
        var data = Vip.vipData;
        vipInfoList =
        [
            .. Config.vipLevelConfig.Rows.Select(
                (row, i) => new VipInfo(row, data.currentExp, data.pickedRecordsData.ElementAtOrDefault(i))
            ),
        ];
        vipItemList.Fill(vipItem, vipInfoList, (page, info) => page.Init(info, this));
        waitGo.Hide();
        vipTip.Hide();

        // The dialog opens on the level just reached, or on the next one to reach.
        var next = vipInfoList.FindIndex(info => info.allVipExp >= info.nowVipEXP);
        vipItemParent.Open(
            next < 0 ? vipInfoList.Count - 1 : next,
            vipInfoList.ConvertAll(info => info.rightRewardType == ClaimState.Done)
        );
    }

    /// <summary>All pages offer the same video, so its cool-down begins on all of them.</summary>
    public void RefreshAds()
    {
        foreach (var page in vipItemList)
            page.AdInit();
    }

    public void OnBtnClick(string button)
    {
        if (button == "Btn_Close")
            Object.Hide();
        else
            vipTip.Shown = button == "VipTipBtn";
    }
}
