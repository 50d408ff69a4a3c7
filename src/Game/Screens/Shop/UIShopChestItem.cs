using Engine;
using Protocol;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>
/// The silver or the gold chest. A single gold draw takes only keys. A cell for ten draws is just a button with a
/// price in diamonds, and has none of the other widgets.
/// </summary>
public sealed class UIShopChestItem : ShopChest
{
    const int RareWithinText = 3010014,
        GoldTenText = 3010027;

    /// <summary>Draws a press: 1 or 10.</summary>
    public int extractNum = 1;
    public Label priceText;
    public Label? timesDestribeText,
        keyText;
    public Element? videoBtnGo,
        countDownGo,
        normalBuyBtnGo,
        freeBuyBtnGo,
        keyBuyBtnGo;
    public CountdownText? countDownText;

    bool IsSilver => boxId == ChestBoxId.Silver;
    int OpenType => extractNum == 1 ? ChestOpenType.One : ChestOpenType.Ten;
    AdLocation Ad => IsSilver ? AdLocation.SilverChest : AdLocation.GoldChest;
    protected override GuideStepEnum Guide => IsSilver ? GuideStepEnum.Shop_OpenSilverBox : GuideStepEnum.Empty;

    public override void OnRefresh()
    {
        priceText.Text = $"x{ChestDraw.Price(boxInfo, OpenType)}";
        if (extractNum == 1)
            ShowSingle();
        else if (!IsSilver)
            nameText.TextId = GoldTenText;
    }

    void ShowSingle()
    {
        base.OnRefresh();
        countDownText!.Set(chestInfo.adCd, UpdateCountDown);
        UpdateCountDown();
        if (chestInfo.adCd <= 0)
            Analytics.DoStatistics_ADShow(Ad.ToString(), "Chest");
        timesDestribeText!.Text = Texts.Format(IsSilver ? RareWithinText : EpicWithinText, chestInfo.minimumTims);
        ShowKeys();
    }

    // Only the keys are redrawn. A full refresh would set the running clock back to the seconds of the last reply.
    protected override void OnKeysChanged()
    {
        if (extractNum == 1)
            ShowKeys();
    }

    void ShowKeys()
    {
        keyText!.Text = $"{Keys} / 1";
        var isByKey = boxInfo.keyId == Item.GoldKey || Keys > 0;
        keyBuyBtnGo!.Shown = isByKey;
        keyBuyBtnGo.Grey = Keys < 1;
        freeBuyBtnGo!.Shown = !isByKey && chestInfo.isFirstFree;
        normalBuyBtnGo!.Shown = !isByKey && !chestInfo.isFirstFree;
    }

    // Shows the video's button, or the clock that runs until it is back.
    void UpdateCountDown()
    {
        var isCountDown = countDownText!.curRemainTime > 0;
        videoBtnGo!.Shown = !isCountDown && chestInfo.freeCount > 0;
        countDownGo!.Shown = isCountDown && chestInfo.freeCount > 0;
    }

    public void Btn_OnBuyClick()
    {
        if (extractNum == 1 && chestInfo.isFirstFree)
            Call(ChestOpenType.FirstFree, isUseKey: false);
        else
            BuyForDiamonds(OpenType);
    }

    public void Btn_OnKeyBuyClick() => BuyWithKeys(ChestOpenType.One);

    public void Btn_OnVideoClick() => Host.ShowAd(Ad, () => VedioCallBack(true));

    /// <summary>Opens the chest for a video, if that was watched to its end.</summary>
    public void VedioCallBack(bool isWatched)
    {
        if (isWatched)
            Call(ChestOpenType.Video, isUseKey: false);
    }
}
