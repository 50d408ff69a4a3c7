using Engine;
using Tables;

namespace Game;

// Packs of the chapters already passed, one a page. A bought one disappears. Stands in its dialog and in the shop.
public sealed class UIChapterGiftGroup : Component
{
    public Element groupTrans, leftBtnGo, rightBtnGo;
    public UIChapterGiftItem itemGo;
    public UIChapterScroller rect;

    public Action? OnBuyChapterGiftAction;

    [NonSerialized] List<UIChapterGiftItem> itemList = [];

    ScrollView View => (ScrollView)rect.Object;
    static PlayerDataMgr Account => PlayerDataMgr.Instance;
    static StageGiftConfig Table => ConfigAssetsMgr.Instance._stageGiftConfig;

    protected override void Enabled() => CreateItem();

    // Opens on the latest chapter.
    public void CreateItem()
    {
        foreach (var old in itemList) old.Object.Destroy();
        List<int> chapters = [.. Enumerable.Range(1, Math.Max(Math.Min(Account.curChapterId - 1, Table.GetMaxGiftChapterId()), 0))
            .Where(chapter => Table.IsCkeckGift(chapter) && !Account.CheckBuyChapterGift(chapter))];
        itemList = CellList.Copies(itemGo, groupTrans, chapters.Count);
        for (var i = 0; i < chapters.Count; i++)
        {
            itemList[i].InitData(chapters[i], this);
            ((Element)itemList[i].Object).Width = View.Width;
        }
        Arrange();
        PageTo(itemList.Count - 1);
    }

    // Several packs turn by the arrows alone.
    void Arrange()
    {
        rect.Recount();
        View.Locked = itemList.Count > 1;
    }

    public void PageTo(int index)
    {
        rect.GlideTo(index);
        leftBtnGo.Shown = rect.currentPageIndex > 0 && itemList.Count > 1;
        rightBtnGo.Shown = rect.currentPageIndex < itemList.Count - 1;
    }

    public void Btn_OnChangePageClick(int addPage) => PageTo(Math.Clamp(rect.currentPageIndex + Math.Sign(addPage), 0, Math.Max(itemList.Count - 1, 0)));

    public void BuyRefresh(int chapterId)
    {
        var index = itemList.FindIndex(item => item.m_ChapterId == chapterId);
        if (index >= 0)
        {
            itemList[index].Object.Destroy();
            itemList.RemoveAt(index);
        }
        Arrange();
        PageTo(Math.Clamp(index, 0, Math.Max(itemList.Count - 1, 0)));
        OnBuyChapterGiftAction.Raise();
    }
}

public sealed class UIChapterGiftItem : Component
{
    const int Struck = 4;

    public Label chapterText, priceText, discountText;
    public Element groupTrans;
    public UIAwardItem itemGo;

    [NonSerialized] public int m_ChapterId;
    [NonSerialized] StageGiftInfo m_Info;
    [NonSerialized] UIChapterGiftGroup m_Group;

    static ConfigAssetsMgr Tables => ConfigAssetsMgr.Instance;

    public void InitData(int chapterId, UIChapterGiftGroup group)
    {
        (m_ChapterId, m_Group, m_Info) = (chapterId, group, Tables._stageGiftConfig.GetInfo(chapterId)!);
        UIAwardItem.Fill(itemGo, groupTrans, m_Info.awardList.Props());
        chapterText.Text = Texts.Format(Tables._payConfig.GetInfo(m_Info.id)!.desLanguageId, Tables._stageConfig.GetInfo(chapterId)?.chapterId);
        (priceText.Text, discountText.Text) = (Offers.Price(m_Info.id), Offers.Price(m_Info.id, Struck));
    }

    public void Btn_OnBuyClick() => Offers.Buy(m_Info.id, "ChapterGift", items =>
    {
        if (items.Count > 0) Offers.ShowAward(items);
        PlayerDataMgr.Instance.BuyChapterGiftRecord(m_ChapterId);
        m_Group.BuyRefresh(m_ChapterId);
    });
}

// Comes by itself after a won run, and goes with the last pack.
public sealed class ChapterGiftDlg : ScreenCycle
{
    public UIChapterGiftGroup giftGroup;

    protected override void Created() => giftGroup.OnBuyChapterGiftAction = () =>
    {
        if (!PlayerDataMgr.Instance.IsHaveChapterGift()) Object.Hide();
    };

    public void Btn_OnCLoseClick() => Object.Hide();
}
