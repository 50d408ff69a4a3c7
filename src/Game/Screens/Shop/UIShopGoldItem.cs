using Engine;
using Tables;

namespace Game;

// Gold, the more the further the player is: for nothing, for a video or for diamonds, as the server says.
public sealed class UIShopGoldItem : Component
{
    const int Free = 1,
        Video = 2,
        ForDiamonds = 3;

    public int payId = 1; // its place
    public Label awardText,
        priceText;
    public CountdownText cdText;
    public Element freeGo,
        videoGo,
        videoTextGo,
        payGo,
        redPointGo;

    [NonSerialized]
    GoldBuyInfo? m_Info;

    [NonSerialized]
    ShopDataMgr.ShopGoldClass? m_ShopGold;

    [NonSerialized]
    readonly Claim claim = new();

    // Has the page ask for all packs again.
    [NonSerialized]
    public Action? Reload;

    protected override void Enabled()
    {
        m_Info =
            Config._goldBuyConfig.Rows.FirstOrDefault(row =>
                row.stageId == Account.CurChapterId && row.positionId == payId
            ) ?? m_Info;
        RefreshActive();
        if (payId == 1)
            Analytics.DoStatistics_ADShow("ShopGold", "ShopGold");
    }

    // The pack of that row stands here.
    public bool IsCkeckPos(int index)
    {
        if (Config._goldBuyConfig.GetInfo(index) is not { } row || row.positionId != payId)
            return false;
        m_Info = row;
        return true;
    }

    public void Refresh(ShopDataMgr.ShopGoldClass state)
    {
        m_ShopGold = state;
        RefreshActive();
    }

    public void RefreshActive()
    {
        awardText.Text = $"{m_Info?.goldNum}";
        priceText.Text = $"{m_Info?.price}";
        var state = m_ShopGold?.state ?? ForDiamonds;
        var left = m_ShopGold?.buyNumbers ?? -1;
        var cd = m_ShopGold?.cd ?? 0;
        freeGo.Shown = state == Free && left > 0;
        payGo.Shown = state == ForDiamonds;
        videoGo.Shown = state == Video && left > 0;
        redPointGo.Shown = state == Free || state == Video && cd <= 0;
        cdText.Set(cd, Reload);
        videoTextGo.Shown = cd <= 0;
        cdText.Object.Shown = cd > 0;
    }

    public void Btn_OnBuyClick()
    {
        // Before its state has come nobody knows what it costs.
        if (m_ShopGold is not { } pack || m_Info is not { } info)
            return;
        if (pack.state == ForDiamonds && Wallet.HasDiamonds(info.price))
            Call();
        if (pack.state == Free && pack.buyNumbers > 0)
            Call();
        if (pack.state != Video || pack.buyNumbers <= 0)
            return;
        if (pack.cd <= 0)
            Host.ShowAd(AdLocation.ShopGold, Call);
        else
            Overlay.ShowCommonTipsEffect(Words.CoolingDown);
    }

    public void Call()
    {
        var (info, state) = (m_Info!, m_ShopGold!.state);
        claim.Send(
            (host, cb) => Send.BuyGoldGoods(host, cb, info.index),
            $"ShopGoldGet{payId}",
            _ =>
            {
                if (state == ForDiamonds)
                    Currencies.SpendCurrency(Enums.CurrencyType.Diamond, info.price, $"ShopGoldPayDiamond{payId}");
                Analytics.DoStatistics_StoreBuy(
                    "ShopGold",
                    $"Gold{payId}",
                    info.goldNum,
                    state.ToString(),
                    state == ForDiamonds ? info.price : 1
                );
                if (!IsActive)
                    return;
                Reload?.Invoke();
                Overlay.CreateCurrencyEffect(Item.Gold, (Element)Object);
            }
        );
    }
}
