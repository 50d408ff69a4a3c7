using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// The silver and the gold chest, opened one by one. The gold one takes only keys.
public sealed class UIShopChestItem : ShopChest
{
    const int Silver = 40101;
    const int BlueInText = 3010014;

    public Label priceText,
        timesDestribeText,
        keyText;
    public Element videoBtnGo,
        normalBuyBtnGo,
        freeBuyBtnGo,
        keyBuyBtnGo;
    public CountdownText countDownText;

    AdLocation Ad => boxId == Silver ? AdLocation.SilverChest : AdLocation.GoldChest;
    protected override GuideStepEnum Guide => boxId == Silver ? GuideStepEnum.Shop_OpenSilverBox : GuideStepEnum.Empty;

    public override void OnRefresh()
    {
        base.OnRefresh();
        var (chest, isKeyOnly) = (chestInfo, boxInfo.keyId == Item.YellowKey);
        countDownText.Set(chest.adCd, () => ShowVideo(chest));
        ShowVideo(chest);
        if (chest.adCd <= 0)
            Analytics.DoStatistics_ADShow(Ad.ToString(), "Chest");
        priceText.Text = $"x{boxInfo.buyPrice}";
        timesDestribeText.Text = Texts.Format(boxId == Silver ? BlueInText : PurpleInText, chest.minimumTims);
        keyText.Text = $"{Keys} / 1";
        keyBuyBtnGo.Shown = isKeyOnly || Keys > 0;
        freeBuyBtnGo.Shown = !keyBuyBtnGo.Shown && chest.isFirstFree;
        normalBuyBtnGo.Shown = !keyBuyBtnGo.Shown && !chest.isFirstFree;
    }

    void ShowVideo(ShopDataMgr.ChestInfoC chest)
    {
        videoBtnGo.Shown = countDownText.Left <= 0 && chest.freeCount > 0;
        countDownText.Object.Shown = countDownText.Left > 0 && chest.freeCount > 0;
    }

    public void Btn_OnBuyClick()
    {
        if (chestInfo.isFirstFree)
            Call(ChestDraw.Free, false);
        else
            BuyForDiamonds(ChestDraw.One);
    }

    public void Btn_OnKeyBuyClick() => BuyWithKeys(ChestDraw.One);

    public void Btn_OnVideoClick() => Host.ShowAd(Ad, () => Call(ChestDraw.Video, false));
}
