using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>One day of the sign-in. A press on today's card claims it.</summary>
public sealed class UISignInItem : Component
{
    public int dayNum = 1;
    public Label dayText,
        vipText;
    public Element todayGo,
        claimGo,
        purchasedGo,
        vipGo;
    public Element groupTrans;
    public UIAwardItem itemGo;

    [NonSerialized]
    List<UIAwardItem>? itemList;

    [NonSerialized]
    SignInDlg m_Dlg;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>Shows the day's rewards and whether they can be taken.</summary>
    public void InitData(SignInDlg dlg)
    {
        if (itemList == null)
            CreateAwardItem();
        m_Dlg = dlg;
        Refresh();
    }

    public void CreateAwardItem()
    {
        dayText.Text = $"Day{dayNum}";
        itemList = UIAwardItem.Fill(itemGo, groupTrans, Config._signInConfig.GetInfo(dayNum)?.awardList.Props() ?? []);
    }

    /// <summary>
    /// Redraws the marks. The rewards keep their plain numbers; the server applies the VIP multiplier.
    /// </summary>
    public void Refresh()
    {
        var state = Tasks.IsCheckDayState(dayNum);
        var multiplier = Vip.GetVIPAddValue(VipPrivilegeId.SignInMultiplier);
        todayGo.Shown = state == ClaimState.Done;
        claimGo.Shown = todayGo.Shown;
        purchasedGo.Shown = state == ClaimState.Claimed;
        vipGo.Shown = multiplier > 0 && state == ClaimState.Done;
        vipText.Text = $"X{multiplier}";
    }

    public void Btn_OnGetClick()
    {
        if (Tasks.IsCheckDayState(dayNum) == ClaimState.Done)
            claim.Send(Send.SignInGetReward, "SignIn", CallBack_GetAward, m_Dlg.Close);
    }

    void CallBack_GetAward(List<PropItem> items)
    {
        Tasks.SignInSuccess();
        if (m_Dlg.IsActive)
            Offers.ShowAward(items);
        Shop.OnRefreshRedPointAction.Raise();
        Analytics.DoStatistics_GetSignInAward(dayNum.ToString());
    }
}
