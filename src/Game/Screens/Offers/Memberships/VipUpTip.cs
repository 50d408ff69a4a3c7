using Engine;
using Tables;

namespace Game;

/// <summary>Announces a new VIP level. It is opened with a text that begins with the level; several come one after the other.</summary>
public sealed class VipUpTip : ScreenCycle
{
    const int ByVip = 2;

    public Label upLv;
    public Picture icon;
    public UIAwardItem awardItem;

    [NonSerialized]
    int upVipId;

    [NonSerialized]
    readonly List<UIAwardItem> awardItemList = [];

    protected override void OnSetParams(Params param)
    {
        upVipId = Common.ParseCommaStringToInt(param.GetString(), ',')[0];
        upLv.Text = $"VIP {upVipId}";
        icon.Sprite = VipItem.SpriteOf(upVipId);
        awardItemList.Fill(
            awardItem,
            Config.vipLevelConfig.GetInfo(upVipId)!.f_reward,
            (cell, item) => cell.InitData(new() { itemId = item.id, number = item.num })
        );
        Analytics.DoStatistics_VipLevelUp(upVipId.ToString());
        Account.NewAvatarIdCheckIn(ByVip, upVipId);
    }

    // Goes on to the next level that the player was not told of; without one, calls "last".
    void GoOn(Action? last) =>
        Send.GetVipData(
            this,
            reply =>
            {
                Vip.GetVipDataBack(reply);
                var isMore = Vip.vipData.pickedRecordsData.Exists(record => record.vipUpLvTip == 1);
                Object.Hide();
                if (isMore)
                    Vip.RefreshUpTip(Host);
                else
                    last?.Invoke();
            }
        );

    public void UpTipClose() => GoOn(null);

    public void Btn_Vip() =>
        GoOn(() =>
        {
            foreach (var dlg in Enum.GetValues<UIDlgId>())
                Screens.HideDlg(dlg);
            Screens.ShowDlg(UIDlgId.VipDlg);
        });
}
