using Engine;
using Tables;

namespace Game;

/// <summary>The HUD's three help buttons. Each works once in a run, for a video.</summary>
public sealed class UIInsidePropCtrl : Component
{
    const int HealPercent = 30,
        GoldFound = 10;

    public Element freeParentGo; // while one of them is left
    public List<InsidePropItem> propList;

    protected override void Enabled() => InitData();

    public void InitData()
    {
        var isOpen = Account.CurChapterId >= OpenFrom.HelpButtons;
        foreach (var prop in propList)
            prop.btn_go.Shown = isOpen;
        freeParentGo.Shown = isOpen;
        if (!isOpen)
            return;
        for (var i = 0; i < propList.Count; i++)
        {
            Analytics.DoStatistics_ADShow($"InsideProp_{i + 1}", $"InsideProp_{i + 1}");
            propList[i].ShowIcon();
        }
        RefreshAD();
    }

    public void RefreshAD() => freeParentGo.Shown = Run.GetInsidePropList.Contains(false);

    public void Btn_OnItemClick(int id)
    {
        if (PlayWindow.IsFighting)
            Host.ShowAd(AdLocation.InsideProp_1 + id, () => UseUp(id));
    }

    void UseUp(int id)
    {
        var type = propList[id].type;
        PropTrigger.Use(type, type == Enums.PropType.Gold ? GoldFound : HealPercent);
        Run.UseInsidePropBuyId(id);
        propList[id].btn_go.Hide();
        RefreshAD();
    }
}
