/*
 * Shows the ten-draw price and hands a press to the base class's diamond purchase; OnRefresh
 * replaces the base version without calling it.
 */
using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// Ten gold chests at once, for diamonds.
public sealed class UIShopChestItem_Ten : ShopChest
{
    const int GoldTenText = 3010027;

    public Label priceText;

    public override void OnRefresh()
    {
        nameText.TextId = GoldTenText;
        priceText.Text = $"x{boxInfo.buyTenPrice}";
    }

    public void Btn_OnBuyClick() => BuyForDiamonds(ChestDraw.Ten);
}
