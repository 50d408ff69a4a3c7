using Engine;
using Tables;

namespace Game;

/// <summary>One investment. Its first day's row says what it costs.</summary>
public sealed class UIInvestBuyItem : Component
{
    const int FirstTexts = 7210006,
        MoreTexts = 7210013;

    public Element purchaseGo,
        buyBtnGo,
        diamondGo;
    public Label diamondText,
        priceText,
        probalityText,
        btnMesText;

    [NonSerialized]
    int m_PageId,
        m_BlockId,
        buyType = InvestPayType.Diamonds,
        price;

    [NonSerialized]
    InvestBankDlg m_Dlg;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    bool IsBuy => Invest.GetInvestItemData(m_PageId, m_BlockId) is { isBuy: true };

    /// <summary>Shows a block of a page with its price, or as bought.</summary>
    public void InitData(InvestBankDlg dlg, int pageId, int blockId)
    {
        m_Dlg = dlg;
        m_PageId = pageId;
        m_BlockId = blockId;
        var row = Config._InvestConfig.GetInfo(pageId, blockId, 1)!;
        buyType = row.payType;
        price = row.price;
        diamondGo.Shown = buyType == InvestPayType.Diamonds;
        priceText.Shown = buyType != InvestPayType.Diamonds;
        if (buyType == InvestPayType.Diamonds)
            diamondText.Text = Common.ConvertIntToString(price);
        else
            priceText.Text = Offers.Price(price);
        probalityText.TextId = row.languageId;
        btnMesText.TextId = (Invest.GetInvestBankRecord(pageId).logInDays <= 0 ? FirstTexts : MoreTexts) + blockId - 1;
        purchaseGo.Shown = IsBuy;
        buyBtnGo.Shown = !IsBuy && Invest.GetInvestBlockCDTime(pageId) != 0;
    }

    public void Btn_OnBuyClick()
    {
        if (IsBuy)
            return;
        var page = m_PageId;
        var block = m_BlockId;
        if (buyType != InvestPayType.Diamonds)
            Host.CreateOrder(price, _ => Book(page, block));
        else if (Wallet.HasDiamonds(price, "InvestBuy"))
            claim.Send(
                (host, reply) => Send.BuyInvestBank_Diamond(host, reply, page, block),
                reply =>
                {
                    Items.SpendOf(reply, $"BuyInvestBank_{page}_{block}");
                    Book(page, block);
                }
            );
    }

    // The model raises its signal only for a page's first purchase. A later one has rewards waiting too, so redraw
    // here.
    void Book(int page, int block)
    {
        Invest.BuyInvestItem(page, block);
        Shop.OnRefreshRedPointAction.Raise();
        if (m_Dlg.IsActive)
            m_Dlg.RefreshPage();
    }
}
