using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// Shows the gift for the first purchase of any kind, and lets the player claim it after that purchase.
/// </summary>
public sealed class FirstGiftDlg : ScreenCycle
{
    const int Shining = Item.FirstEquipment + 100; // items above this id glow: the pieces of gear

    public Element groupTrans,
        goRechargeBtn,
        getBtn,
        puechasedGo;
    public UIAwardItem itemGo;

    [NonSerialized]
    List<UIAwardItem>? itemList;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    protected override void Enabled()
    {
        if (itemList == null)
        {
            itemList = UIAwardItem.Fill(itemGo, groupTrans, Settings.FristGift.Props());
            foreach (var item in itemList)
                item.SetEffect(item.m_Item.itemId > Shining);
        }
        // The dialog may open between a purchase and its booking.
        Hear(EventManager.Instance.OnMainRedPointRefreshEvent, ShowState);
        ShowState();
    }

    void ShowState()
    {
        var state = Shop.GetFirstRechargeState;
        goRechargeBtn.Shown = state == ClaimState.Open;
        getBtn.Shown = state == ClaimState.Done;
        puechasedGo.Shown = state == ClaimState.Claimed;
    }

    public void Btn_OnGoShopPanelClick()
    {
        Object.Hide();
        MenuBar.Choose(UIMenuBar.MenuType.Shop);
    }

    public void Btn_OnGetAwardClick() =>
        claim.Send(
            Send.GetFirstRechargeReward,
            "FirstRecharge",
            items =>
            {
                Shop.GetFirstRechargeReward();
                if (IsActive)
                    Offers.ShowAward(items);
            },
            Object.Hide
        );

    public override void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.FirstGift);
        Host.OnDequeueActionInvoke();
        Object.Hide();
    }
}
