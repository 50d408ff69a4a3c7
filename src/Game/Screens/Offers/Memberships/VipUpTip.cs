using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// Announces a new VIP level. It is opened with a text that begins with the level; several come one after the other.
/// </summary>
public sealed class VipUpTip : ScreenCycle
{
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
        Account.NewAvatarIdCheckIn(AvatarLock.VipLevel, upVipId);
    }

    // Both buttons first ask which levels are still to be announced.
    void CloseThen(Action next) =>
        Send.GetVipData(
            this,
            reply =>
            {
                Vip.GetVipDataBack(reply);
                Object.Hide();
                next();
            }
        );

    public void UpTipClose() => CloseThen(() => Vip.RefreshUpTip(Host));

    public void Btn_Vip() =>
        CloseThen(() =>
        {
            if (Vip.UntoldLevel is { } pending)
            {
                Send.BuyVipData(Host, pending.level, VipPickup.TipSeen, Vip.BuyVipDataBack2);
                Notices.Instance.ShowVipLevel.Raise(pending.level);
                return;
            }

            // During a run the open dialogs stay, because the run is waiting for them.
            if (!Halts.IsRunOn)
                foreach (var dlg in Enum.GetValues<UIDlgId>())
                    Screens.HideDlg(dlg);
            Screens.ShowDlg(UIDlgId.VipDlg);
        });
}
