/*
 * Shows the goods at one position of the merchant's list and sells them for diamonds. Refresh
 * redraws the cell on enabling and whenever the shop's refresh event is raised. A press checks
 * stock and diamonds, and only the server's reply takes the payment and marks the goods as bought.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>One of the secret shop's goods. Each can be bought once.</summary>
public sealed class UISecretShopItem : Component
{
    const int GreatDiscount = 7; // tenths of the price; below it the tag is red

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

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    /// <summary>
    /// Looked up afresh at each use, because the list is cleared and loaded anew; null while
    /// nothing is there for this position.
    /// </summary>
    ShopDataMgr.SecrectShopItem? Goods => Shop.GetSecrectShopItem(positionId);

    protected override void Enabled()
    {
        Hear(Shop.OnRefreshSecretShopItem, Refresh);
        Refresh();
    }

    public void Refresh()
    {
        // Faded out, not hidden: a hidden cell would not hear its goods arrive.
        ((Element)Object).Alpha = Goods == null ? 0 : 1;
        if (Goods is not { } goods)
            return;
        awardItem.InitData(new() { itemId = goods.itemId, number = goods.awardNum });
        nameText.TextId = ShopSteps.NameOf(goods.itemId);
        discountText.Text = ShopSteps.Discount(goods.discount);
        // A discount of 10 tenths hides the tag, 7 shows a yellow -30% and 6 a red -40%.
        discountGo.Shown = goods.discount < Tenths.FullPrice;
        discount_redImage.Shown = goods.discount < GreatDiscount;
        discount_yellowImage.Shown = goods.discount >= GreatDiscount;
        priceText.Text = $"x{Common.ConvertIntToString(goods.payNum)}";
        overGo.Shown = goods.buyTimes <= 0;
        buyGo.Shown = goods.buyTimes > 0;
    }

    public void Btn_OnBuyClick()
    {
        // Stock is checked first, so an empty or sold-out cell never reaches the diamond check.
        if (Goods is { buyTimes: > 0 } goods && Wallet.HasDiamonds(goods.payNum, "Secret"))
            CallBack(goods);
    }

    void CallBack(ShopDataMgr.SecrectShopItem goods) =>
        claim.Send(
            (host, cb) => Send.BuySecretShopItem(host, cb, goods.index),
            "ShopSecret",
            gains =>
            {
                // A meal heals the hero on purchase, provided there is a player to heal.
                if (gains.Exists(item => item.itemId == Item.Meal) && Player.IsThere)
                    Hero.RecoveryHp(1, isChecken: false);
                // Uses the goods held since the press, and comes before the IsActive check, so
                // payment is booked even if the screen has closed.
                Currencies.SpendCurrency(Enums.CurrencyType.Diamond, goods.payNum, "ShopSecretPayDiamond");
                Shop.BuySecrectShopItem(positionId);
                if (IsActive)
                    Offers.ShowAward(gains);
            }
        );
}
