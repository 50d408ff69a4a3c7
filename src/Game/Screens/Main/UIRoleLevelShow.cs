using Engine;

namespace Game;

/// <summary>The player's avatar, name and level in the top bar. A press opens the profile.</summary>
public sealed class UIRoleLevelShow : Component
{
    public Label levelText,
        idNameText;
    public Picture iconImage,
        iconFrameImage;
    public Bar fillImage;

    public Label vipNumText;

    [NonSerialized]
    float lastFill;

    [NonSerialized]
    Routine showCoro;

    protected override void FirstFrame() => OnAvatarRefresh();

    protected override void Enabled()
    {
        lastFill = Account.GetExpFillAmount();
        Hear(Account.OnRefreshExpAction, OnRefresh);
        Hear(Vip.OnRefreshMaxVipNumAction, OnRefresh);
        Hear(Account.OnRoleInfoChangeRefreshAction, OnAvatarRefresh);
        OnRefresh();
    }

    public void OnRefresh()
    {
        showCoro.Stop();
        levelText.Text = $"Lv.{Account.CurRoleLevel}";
        var fill = Account.GetExpFillAmount();
        showCoro = UIEffect.ShowFill(this, fillImage, lastFill, fill, total: 1, steps: 10, seconds: 0.1f);
        lastFill = fill;
        var vip = Vip.IsCheckMaxVipNum();

        vipNumText.Text = vip.ToString();
        idNameText.Text = Account.GetRoleInfoRecord().name;
    }

    public void OnAvatarRefresh()
    {
        var items = Config._itemConfig;
        iconImage.Sprite = items.IconOf(Account.GetRoleInfoRecord().avatarId);
        iconFrameImage.Sprite = items.IconOf(Account.GetRoleInfoRecord().avatarFrameId);
        idNameText.Text = Account.GetRoleInfoRecord().name;
    }

    public void Btn_OnShowRoleTipClick()
    {
        Send.GetRoleAvatarList(
            this,
            reply =>
            {
                Account.LoadingRoleInfoData(reply);
                Screens.ShowTip(UITipId.RoleInfo);
            }
        );
    }
}
