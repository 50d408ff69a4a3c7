using Engine;
using Protocol;

namespace Game;

/// <summary>The panel that sells the week card and the two month cards. It lies over the level page.</summary>
public sealed class UIMonthCardPanel : Component
{
    public List<UIMonthCardItem> itemList;

    protected override void Enabled()
    {
        foreach (var item in itemList)
            item.InitData(this);
        RefreshDataStatue();
    }

    /// <summary>Asks the server how the cards stand. They hear the answer from the model.</summary>
    public void RefreshDataStatue() => Send.MonthCardStatue(this, Shop.LoadingMonthData);

    public void Btn_OnCloseClick()
    {
        UIPage.Close(this);
        Host.RefreshState(RedPointGroup.MonthCards);
        Host.OnDequeueActionInvoke();
    }
}
