/*
 * Sets up the shop when it opens: it asks the server for chests, daily goods, diamond packs and
 * gold packs, and decides which sections are shown. Replies reach the panel and its cells through
 * events of Shop, so the panel itself passes on only the gold packs and the daily clock. Sections
 * that can change while the shop is open have their own refresh method tied to an event, and
 * SetGroupPos lets the guide scroll and lock the column.
 */
using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>The shop: one long column of all that is for sale or to draw. Its cells act for themselves.</summary>
public sealed class UIShopPanel : Component
{
    const int Day = 86400;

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

    protected override void Enabled()
    {
        // A full day, 86400 seconds, stands on the clock until the daily list arrives and
        // UpdateDailyTime sets the real rest.
        dailyCountDownText.Set(Day);
        // Both listeners are in place before the requests below go out, so that no answer can come
        // too early for them.
        Hear(Shop.OnDailyGoodsAction, UpdateDailyTime);
        Hear(Shop.OnGoldPacksAction, ShowGoldPacks);
        Send.ChestList(this, Shop.LoadingChestData);
        Send.ShopDailyInfoList(this, Shop.LoadingDailyData);
        UIShopDiamondItem.Offer(this, dimaondsList, isEffect: true, "Normal");
        RefreshGoldData();

        // The pet and trial gear sections are judged only here, so a change in progress shows at
        // the next opening.
        ShowSection(pet_Title, pet_Item, Guides.IsCheckGuidePassState(GuideStep.UnlockedPet));
        ShowSection(tryEquipment_Title, tryEquipment_Group, Account.CurChapterId >= OpenFrom.TrialGear);
        // Frees the column again in case a guide step had locked it at an earlier opening.
        scroll.Vertical = true;
        OnCheckChapterGiftClick();
        Hear(chapterGift_Group.OnBuyChapterGiftAction, OnCheckChapterGiftClick);
        RefreshHiMonthCard();
        Hear(Guides.OnGruideStepEnterAction, SetGroupPos);
        Hear(Shop.OnMonthCardChangeAction, RefreshHiMonthCard);
    }

    // Starts the clock that runs until the next day's goods.
    void UpdateDailyTime() => dailyCountDownText.Set(Shop.GetRefreshSeconds());

    /// <summary>Asks the server for the state of all gold packs.</summary>
    public static void RefreshGoldData() => Send.GoldDataList(Host, Shop.LoadingShopGoldData);

    void ShowGoldPacks()
    {
        // IsCkeckPos does more than test: the cell that matches also takes the row as its own, so
        // its Refresh right after shows the right amount and price. A pack whose row fits no cell
        // is skipped.
        foreach (var (index, state) in Shop.shopGoldDic)
            goldList.Find(cell => cell.IsCkeckPos(index))?.Refresh(state);
    }

    /// <summary>
    /// The offer is there from the chapter that opens month cards and goes away once the high card
    /// is bought.
    /// </summary>
    public void RefreshHiMonthCard() =>
        ShowSection(
            highCard_Title,
            highCard_Item,
            !Shop.GetMonthCardRecord(FixedPayIds.HighMonthCard).isBuyMonthCard
                && Account.CurChapterId >= OpenFrom.MonthCards
        );

    public void OnCheckChapterGiftClick() =>
        ShowSection(chapterGift_Title, chapterGift_Group.Object, Account.IsHaveChapterGift());

    static void ShowSection(SceneObject title, SceneObject body, bool isShown)
    {
        title.Shown = isShown;
        body.Shown = isShown;
    }

    /// <summary>Scrolls to the chest at which a step of the guide points, and holds the column there.</summary>
    public void SetGroupPos(GuideStepEnum step)
    {
        var place = step switch
        {
            GuideStepEnum.Shop_OpenSilverBox => 480,
            GuideStepEnum.OpenPetBox_Button => 1200,
            _ => 0,
        };
        // A step that points at no chest gives 0: the column stays where it is and can be scrolled
        // again.
        if (place > 0)
            scroll.Offset = new(0, place);
        scroll.Vertical = place == 0;
    }
}
