using Engine;
using Tables;

namespace Game;

// One of his goods, once.
public sealed class UISecretShopItem : Component
{
    const int GreatDiscount = 7;

    public int positionId = 1;
    public Label nameText,
        discountText,
        priceText;
    public UIAwardItem awardItem;
    public Element overGo,
        discount_redImage,
        discount_yellowImage,
        discountGo,
        buyGo;

    [NonSerialized]
    readonly Claim claim = new();

    protected override void Enabled()
    {
        Hear(Shop.OnRefreshSecretShopItem, Refresh);
        Refresh();
    }

    public void Refresh()
    {
        if (Shop.GetSecrectShopItem(positionId) is not { } goods)
            return;
        awardItem.InitData(new() { itemId = goods.itemId, number = goods.awardNum });
        nameText.TextId = ShopSteps.Item(goods.itemId)?.nameId ?? 0;
        discountText.Text = ShopSteps.Discount(goods.discount);
        discountGo.Shown = goods.discount < 10;
        discount_redImage.Shown = goods.discount < GreatDiscount;
        discount_yellowImage.Shown = goods.discount >= GreatDiscount;
        priceText.Text = $"x{Common.ConvertIntToString(goods.payNum)}";
        overGo.Shown = goods.buyTimes <= 0;
        buyGo.Shown = goods.buyTimes > 0;
    }

    public void Btn_OnBuyClick()
    {
        if (
            Shop.GetSecrectShopItem(positionId) is { buyTimes: > 0 } goods
            && Wallet.HasDiamonds(goods.payNum, "Secret")
        )
            claim.Send(
                (host, cb) => Send.BuySecretShopItem(host, cb, goods.index),
                "ShopSecret",
                gains =>
                {
                    if (gains.Exists(item => item.itemId == Item.Meal) && Player.IsThere)
                        Hero.RecoveryHp(1, false);
                    Currencies.SpendCurrency(Tables.Enums.CurrencyType.Diamond, goods.payNum, "ShopSecretPayDiamond");
                    Shop.BuySecrectShopItem(positionId);
                    if (IsActive)
                        Offers.ShowAward(gains);
                }
            );
    }
}
