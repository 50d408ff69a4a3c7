using Engine;
using Tables;

namespace Game;

/// <summary>
/// Packs of the chapters already passed, one a page. A bought one disappears. Stands in its dialog and in the shop.
/// </summary>
public sealed class UIChapterGiftGroup : Component
{
    public Element groupTrans,
        leftBtnGo,
        rightBtnGo;
    public UIChapterGiftItem itemGo;
    public UIChapterScroller rect;

    /// <summary>Raised after a pack was bought and its page has gone.</summary>
    [NonSerialized]
    public readonly Signal OnBuyChapterGiftAction = new();

    [NonSerialized]
    List<UIChapterGiftItem> itemList = [];

    ScrollView View => (ScrollView)rect.Object;
    static StageGiftConfig Table => Config._stageGiftConfig;

    protected override void Enabled() => CreateItem();

    /// <summary>Makes the pages anew and turns to the latest chapter.</summary>
    public void CreateItem()
    {
        foreach (var old in itemList)
            old.Object.Destroy();
        List<int> chapters =
        [
            .. Enumerable
                .Range(1, Math.Max(Math.Min(Account.CurChapterId - 1, Table.GetMaxGiftChapterId()), 0))
                .Where(chapter => Table.IsCkeckGift(chapter) && !Account.CheckBuyChapterGift(chapter)),
        ];
        itemList = CellList.Copies(itemGo, groupTrans, chapters.Count);
        for (var i = 0; i < chapters.Count; i++)
        {
            itemList[i].InitData(chapters[i], this);
            ((Element)itemList[i].Object).Width = View.Width;
        }
        Arrange();
        PageTo(itemList.Count - 1);
    }

    /// <summary>Turns to the pack of a chapter, if it has a page.</summary>
    public void SetGiftChapter(int chapterId)
    {
        var page = itemList.FindIndex(item => item.m_ChapterId == chapterId);
        if (page >= 0)
            PageTo(page);
    }

    // With several packs only the arrows turn the pages.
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

    public void Btn_OnChangePageClick(int addPage) =>
        PageTo(Math.Clamp(rect.currentPageIndex + Math.Sign(addPage), 0, Math.Max(itemList.Count - 1, 0)));

    /// <summary>Takes away the page of a stage's pack that was bought, and turns to its neighbour.</summary>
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
