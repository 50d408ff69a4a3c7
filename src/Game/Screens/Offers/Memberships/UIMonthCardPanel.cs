using Engine;
using Tables;

namespace Game;

// The three cards side by side, over the level page.
public sealed class UIMonthCardPanel : Component, IMonthCardHost
{
    public List<UIMonthCardItem> itemList;

    public string Scene => "CardPanel";

    protected override void Enabled()
    {
        Fill();
        RefreshDataStatue();
    }

    void Fill()
    {
        foreach (var item in itemList)
            item.InitData(this);
    }

    public void RefreshDataStatue() =>
        Send.MonthCardStatue(
            this,
            reply =>
            {
                Shop.LoadingMonthData(reply);
                Fill();
            }
        );

    public void Btn_OnCloseClick()
    {
        UIPage.Close(this);
        Host.RefreshState(RedPointGroup.MonthCards);
        Host.OnDequeueActionInvoke();
    }
}
