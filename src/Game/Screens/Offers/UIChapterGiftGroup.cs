using Engine;
using Tables;

namespace Game;

// Packs of the chapters already passed, one a page. A bought one disappears. Stands in its dialog and in the shop.
public sealed class UIChapterGiftGroup : Component
{
    public Element groupTrans,
        leftBtnGo,
        rightBtnGo;
    public UIChapterGiftItem itemGo;
    public UIChapterScroller rect;

    public Action? OnBuyChapterGiftAction;

    [NonSerialized]
    List<UIChapterGiftItem> itemList = [];

    ScrollView View => (ScrollView)rect.Object;
    static StageGiftConfig Table => Config._stageGiftConfig;

    protected override void Enabled() => CreateItem();

    // Opens on the latest chapter.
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

    public void Btn_OnChangePageClick(int addPage) =>
        PageTo(Math.Clamp(rect.currentPageIndex + Math.Sign(addPage), 0, Math.Max(itemList.Count - 1, 0)));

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
