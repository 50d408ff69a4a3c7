using Engine;
using Tables;

namespace Game;

public sealed class UISignInItem : Component
{
    const int SignInMultiplier = 7;

    public int dayNum = 1;
    public Label dayText,
        vipText;
    public Element todayGo,
        purchasedGo,
        vipGo,
        groupTrans;
    public UIAwardItem itemGo;

    [NonSerialized]
    List<UIAwardItem>? itemList;

    [NonSerialized]
    SignInDlg m_Dlg;

    [NonSerialized]
    readonly Claim claim = new();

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

    // The cells show the plain numbers; the server multiplies.
    public void Refresh()
    {
        var state = Tasks.IsCheckDayState(dayNum);
        var multiplier = Vip.GetVIPAddValue(SignInMultiplier);
        todayGo.Shown = state == ClaimState.Done;
        purchasedGo.Shown = state == ClaimState.Claimed;
        vipGo.Shown = multiplier > 0 && state == ClaimState.Done;
        vipText.Text = $"X{multiplier}";
    }

    public void Btn_OnGetClick()
    {
        if (Tasks.IsCheckDayState(dayNum) == ClaimState.Done)
            claim.Send(
                Send.SignInGetReward,
                "SignIn",
                items =>
                {
                    Tasks.SignInSuccess();
                    if (m_Dlg.IsActive)
                    {
                        Offers.ShowAward(items);
                        Refresh();
                        m_Dlg.Close();
                    }
                    Shop.OnRefreshRedPointAction.Raise();
                    Analytics.DoStatistics_GetSignInAward(dayNum.ToString());
                }
            );
    }
}
