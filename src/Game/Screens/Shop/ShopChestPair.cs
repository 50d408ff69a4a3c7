/*
 * Each refresh shows, for the single draw and for the ten-draw, either the diamond button or the
 * key button. ShopChest calls OnRefresh on enabling and when chest, score or key counts change;
 * presses go back to its BuyForDiamonds and BuyWithKeys, which check the funds again.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>A chest that opens once or ten times, with keys as soon as there are enough of them.</summary>
public abstract class ShopChestPair : ShopChest
{
    public Label priceText_1,
        priceText_10,
        timesDestribeText_10,
        keyText,
        keyText_10;
    public Element normalBuyBtnGo,
        keyBuyBtnGo,
        normalBuyBtnGo_10,
        keyBuyBtnGo_10;

    public override void OnRefresh()
    {
        base.OnRefresh();
        timesDestribeText_10.Text = Texts.Format(EpicWithinText, chestInfo.minimumTims);
        priceText_1.Text = $"x{boxInfo.buyPrice}";
        priceText_10.Text = $"x{boxInfo.buyTenPrice}";
        keyText.Text = $"{Keys} / 1";
        keyText_10.Text = $"{Keys} / 10";
        normalBuyBtnGo.Shown = Keys <= 0;
        keyBuyBtnGo.Shown = Keys > 0;
        // The ten-draw needs all its keys at once: with 3 keys the single draw takes a key while
        // this one still costs diamonds.
        normalBuyBtnGo_10.Shown = Keys < ChestOpenType.TenDraws;
        keyBuyBtnGo_10.Shown = Keys >= ChestOpenType.TenDraws;
    }

    public void Btn_OnBuyOneClick() => BuyForDiamonds(ChestOpenType.One);

    public void Btn_OnBuyOneKeyClick() => BuyWithKeys(ChestOpenType.One);

    public void Btn_OnBuyTenClick() => BuyForDiamonds(ChestOpenType.Ten);

    public void Btn_OnBuyTenKeyClick() => BuyWithKeys(ChestOpenType.Ten);
}
