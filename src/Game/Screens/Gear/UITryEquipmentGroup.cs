using Engine;
using Tables;

namespace Game;

/// <summary>A carousel of star pieces, each to be tried in the next run for a video, or bought.</summary>
public sealed class UITryEquipmentGroup : Component
{
    public Element tryBtnGo;
    public LoopScrollView loopScroll;
    public UITryEquipmentItem itemGo;

    [NonSerialized]
    List<UITryEquipmentItem> itemList = [];

    [NonSerialized]
    int curSelectId = 1;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static TryEpqtConfig Trials => Config._TryEpqtConfig;

    TryEpqtInfo Offer => Trials.GetInfo(curSelectId)!;
    bool isNotBuy => !TrialOffer.IsBought(Offer);
    bool CanTry => Account.GetTryEquipmentRecord() is { equipmentId: 0, state: 0 } && isNotBuy;

    /// <summary>Returns the row of the card in the middle, from 1.</summary>
    public int GetCurSelectId() => curSelectId;

    // Each card stands in the ring twice, so that the ring has no gap.
    protected override void Created()
    {
        var offers = Enumerable.Range(1, Trials.GetMaxLevel());
        itemList.Fill(itemGo, offers.Concat(offers), (card, index) => card.InitInfo(index, this));
        loopScroll.InitList(itemList.ConvertAll(card => (Element)card.Object), ((Element)itemGo.Object).Width);
        RefreshSelectId();
    }

    protected override void Enabled()
    {
        Analytics.DoStatistics_ADShow("TryEquipment", "TryEquipment");
        Hear(Account.OnTryEquipmentRefreshAction, OnRefresh);
        OnRefresh();
    }

    void RefreshSelectId() => curSelectId = loopScroll.GetCurIndex % Trials.GetMaxLevel() + 1;

    /// <summary>Redraws the cards and the button for a trial.</summary>
    public void OnRefresh()
    {
        foreach (var card in itemList)
            card.InitData();
        RefreshButton();
    }

    void RefreshButton() => tryBtnGo.Grey = !CanTry;

    public void Btn_OnChangePageClick(int addPage)
    {
        if (addPage < 0)
            loopScroll.Btn_OnLeftClick();
        else
            loopScroll.Btn_OnRightClick();
        RefreshSelectId();
        RefreshButton();
    }

    public void Btn_OnFreeTryClick()
    {
        if (claim.IsRunning || !CanTry)
            return;
        var offer = Offer;
        Host.ShowAd(
            AdLocation.TryEquipment,
            () =>
                claim.Send(
                    (host, cb) => Send.TryEquipment(host, cb, offer.equipId),
                    reply =>
                    {
                        var id = Account.BookTrial(reply);
                        if (IsActive)
                            Screens.ShowTip(UITipId.TryEquipment, Params.Factory.Create(id));
                        Analytics.DoStatistics_GoldEquipmentTry(id.ToString());
                    }
                )
        );
    }
}
