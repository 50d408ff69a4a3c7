using Engine;
using static Tables.Enums;

namespace Game;

// The shop: one long column of all that is for sale or to draw. Its cells act for themselves.
public sealed class UIShopPanel : Component
{
    const int Day = 86400;
    const int TryFromStage = 10,
        HighCardFromStage = 3,
        HighCard = 204;

    public ScrollView scroll;
    public Column parentRect;
    public List<UIShopDiamondItem> dimaondsList;
    public List<UIShopGoldItem> goldList;
    public List<UIShopDailyItem> dailyList;
    public CountdownText dailyCountDownText;
    public UIChapterGiftGroup chapterGift_Group;
    public Element chapterGift_Title,
        pet_Title,
        pet_Item,
        highCard_Title,
        highCard_Item,
        tryEquipment_Title,
        tryEquipment_Group;

    protected override void Created()
    {
        foreach (var pack in goldList)
            pack.Reload = RefreshGoldData;
    }

    protected override void Enabled()
    {
        dailyCountDownText.Set(Day);
        Send.ChestList(this, Shop.LoadingChestData);
        Send.ShopDailyInfoList(
            this,
            reply =>
            {
                Shop.LoadingDailyData(reply);
                dailyCountDownText.Set(Shop.GetRefreshSeconds());
                foreach (var goods in dailyList)
                    goods.Refresh();
            }
        );
        Send.DiamondDataList(
            this,
            reply =>
            {
                foreach (var pack in reply["payList"])
                    dimaondsList
                        .Find(cell => cell.payId == pack["payid"].Int)
                        ?.Refresh(pack["enableDouble"].Bool, true, "Normal");
            }
        );
        RefreshGoldData();

        pet_Title.Shown = pet_Item.Shown = Guides.IsCheckGuidePassState(GuideStep.UnlockedPet);
        tryEquipment_Title.Shown = tryEquipment_Group.Shown = Account.CurChapterId >= TryFromStage;
        scroll.Vertical = true;
        OnCheckChapterGiftClick();
        chapterGift_Group.OnBuyChapterGiftAction += OnCheckChapterGiftClick;
        RefreshHiMonthCard();
        Hear(Guides.OnGruideStepEnterAction, SetGroupPos);
        Hear(Shop.OnMonthCardChangeAction, RefreshHiMonthCard);
    }

    protected override void Disabled()
    {
        chapterGift_Group.OnBuyChapterGiftAction -= OnCheckChapterGiftClick;
    }

    public void RefreshGoldData() =>
        Send.GoldDataList(
            this,
            reply =>
            {
                Shop.LoadingShopGoldData(reply);
                foreach (var (index, state) in Shop.shopGoldDic)
                    goldList.Find(cell => cell.IsCkeckPos(index))?.Refresh(state);
            }
        );

    public void RefreshHiMonthCard() =>
        highCard_Title.Shown = highCard_Item.Shown =
            !Shop.GetMonthCardRecord(HighCard).isBuyMonthCard && Account.CurChapterId >= HighCardFromStage;

    public void OnCheckChapterGiftClick() =>
        chapterGift_Title.Shown = chapterGift_Group.Object.Shown = Account.IsHaveChapterGift();

    // The guide points at a chest: the column brings it into view and stays there.
    public void SetGroupPos(GuideStepEnum step)
    {
        var place = step switch
        {
            GuideStepEnum.Shop_OpenSilverBox => 480,
            GuideStepEnum.OpenPetBox_Button => 1200,
            _ => 0,
        };
        if (place > 0)
            scroll.Offset = new(0, place);
        scroll.Vertical = place == 0;
    }
}
