using Engine;

namespace Game;

// Every chest that is opened gives points; enough of them are worth a fine piece of equipment.
public sealed class UIBoxScoreExchange : Component
{
    public Label exchangeText;
    public Picture fiilImage;
    public Element effectGo;

    [NonSerialized]
    readonly Claim claim = new();

    static ShopDataMgr Shop => ShopDataMgr.Instance;
    static int maxNum => ConfigAssetsMgr.Instance.GetCommonParam().EqptExchangeValue;

    protected override void Enabled()
    {
        Hear(Shop.OnAddBoxScoreAction, OnRefresh);
        OnRefresh();
    }

    public void OnRefresh()
    {
        var curNum = Shop.boxScoreAccumulate;
        exchangeText.Text = $"{curNum}/{maxNum}";
        fiilImage.Fill = (float)curNum / maxNum;
        effectGo.Shown = curNum >= maxNum;
    }

    public void Btn_OnGetAwardClick()
    {
        if (Shop.boxScoreAccumulate < maxNum)
            return;
        claim.Send(
            ServerSystem.Instance.BoxScore_Reward,
            reply =>
            {
                Shop.LoadingBpxScoreData(reply["boxScore"].Int);
                var items = ProbabilityDropMgr.Instance.Gain(reply["addItems"], "EquipmentExchange");
                if (items.Count > 0)
                    TAStatisticsControl.Instance.DoStatistics_GoldEquipmentExchange(items[0].itemId.ToString());
                if (!IsActive)
                    return;
                if (items.Count > 0)
                    UIMgr.Instance.ShowTip(UITipId.GoldEquipmentShow, Params.Factory.Create(items[0]));
                OnRefresh();
            }
        );
    }
}
