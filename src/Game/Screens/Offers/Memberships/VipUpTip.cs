using Engine;
using Tables;

namespace Game;

// A new VIP level. Its value begins with the level; several come one after the other.
public sealed class VipUpTip : ScreenCycle
{
    const int ByVip = 2;

    public Label upLv;
    public Element group;
    public UIAwardItem awardItem;

    [NonSerialized]
    int upVipId;

    protected override void OnSetParams(Params param)
    {
        upVipId = Common.ParseCommaStringToInt(param.GetString(), ',')[0];
        upLv.Text = $"VIP {upVipId}";
        UIAwardItem.Fill(
            awardItem,
            group,
            ConfigAssetsMgr
                .Instance.vipLevelConfig.GetInfo(upVipId)
                ?.f_reward.Select(item => new PropItem { itemId = item.id, number = item.num })
                ?? []
        );
        Analytics.DoStatistics_VipLevelUp(upVipId.ToString());
        Account.NewAvatarIdCheckIn(ByVip, upVipId);
    }

    // The next level that the player was not told of, if there is one.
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
