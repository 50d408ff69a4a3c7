using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>A pack of gold, larger in later chapters: free, for a video or for diamonds, as the server says.</summary>
public sealed class UIShopGoldItem : Component
{
    /// <summary>The pack's place in the row, from 1. It is not sold for money.</summary>
    public int payId = 1;
    public Picture iconImage;
    public Label awardText,
        priceText;
    public CountdownText cdText;
    public Element freeGo,
        videoGo,
        videoTextGo,
        payGo,
        overGo,
        redPointGo;

    [NonSerialized]
    GoldBuyInfo? m_Info;

    [NonSerialized]
    ShopDataMgr.ShopGoldClass? m_ShopGold;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    protected override void Enabled()
    {
        m_Info =
            Config._goldBuyConfig.Rows.FirstOrDefault(row =>
                row.stageId == Account.CurChapterId && row.positionId == payId
            ) ?? m_Info;
        iconImage.Sprite = $"gold_pack_{payId}";
        RefreshActive();
        if (payId == 1)
            Analytics.DoStatistics_ADShow("ShopGold", "ShopGold");
    }

    /// <summary>Whether the pack of that row belongs in this place. If so, the cell takes the row as its own.</summary>
    public bool IsCkeckPos(int index)
    {
        if (Config._goldBuyConfig.GetInfo(index) is not { } row || row.positionId != payId)
            return false;
        m_Info = row;
        return true;
    }

    /// <summary>Shows how the pack is to be had now.</summary>
    public void Refresh(ShopDataMgr.ShopGoldClass state)
    {
        m_ShopGold = state;
        RefreshActive();
    }

    public void RefreshActive()
    {
        awardText.Text = $"{m_Info?.goldNum}";
        priceText.Text = $"{m_Info?.price}";
        var state = m_ShopGold?.state ?? GoldPackState.ForDiamonds;
        var left = m_ShopGold?.buyNumbers ?? -1;
        var cd = m_ShopGold?.cd ?? 0;
        freeGo.Shown = state == GoldPackState.Free && left > 0;
        payGo.Shown = state == GoldPackState.ForDiamonds;
        videoGo.Shown = state == GoldPackState.ForVideo && left > 0;
        overGo.Shown = state != GoldPackState.ForDiamonds && left <= 0;
        redPointGo.Shown = freeGo.Shown || (videoGo.Shown && cd <= 0);
        cdText.Set(cd, UIShopPanel.RefreshGoldData);
        videoTextGo.Shown = cd <= 0;
        cdText.Object.Shown = cd > 0;
    }

    public void Btn_OnBuyClick()
    {
        // Until the server has told the pack's state, its price is unknown.
        if (m_ShopGold is not { } pack || m_Info is not { } info)
            return;
        switch (pack.state)
        {
            case GoldPackState.ForDiamonds when Wallet.HasDiamonds(info.price):
            case GoldPackState.Free when pack.buyNumbers > 0:
                Call();
                break;
            case GoldPackState.ForVideo when pack.buyNumbers > 0 && pack.cd <= 0:
                Host.ShowAd(AdLocation.ShopGold, Call);
                break;
            case GoldPackState.ForVideo when pack.buyNumbers > 0:
                Overlay.ShowCommonTipsEffect(Words.CoolingDown);
                break;
        }
    }

    public void Call()
    {
        if (m_Info is not { } info || m_ShopGold is not { state: var state })
            return;
        claim.Send(
            (host, cb) => Send.BuyGoldGoods(host, cb, info.index),
            $"ShopGoldGet{payId}",
            _ =>
            {
                if (state == GoldPackState.ForDiamonds)
                    Currencies.SpendCurrency(Enums.CurrencyType.Diamond, info.price, $"ShopGoldPayDiamond{payId}");
                Analytics.DoStatistics_StoreBuy(
                    "ShopGold",
                    $"Gold{payId}",
                    info.goldNum,
                    state.ToString(),
                    state == GoldPackState.ForDiamonds ? info.price : 1
                );
                // A free pack may now cost a video, or be used up: the next list says which.
                if (state != GoldPackState.ForDiamonds)
                    m_ShopGold = null;
                UIShopPanel.RefreshGoldData();
                if (IsActive)
                    Overlay.CreateCurrencyEffect(Item.Gold, (Element)Object);
            }
        );
    }
}
