using Engine;

namespace Game;

// Some of a kind go in, one better thing comes out. Equipment and pets say what fits what, and what the better one is like.
public abstract class MergePage : ScreenCycle
{
    public MergeCell itemGo;
    public List<MergeSlot> composeItemList;
    public Button composeBtnGo,
        fastComposeImage;
    public Element hintEmptyGo,
        destribeGo;
    public Label nowLevelText,
        nextLevelText,
        addText,
        nowAddText,
        nextAddText;

    [NonSerialized]
    public List<int> curSelectList = []; // the first is the one that is raised

    [NonSerialized]
    public int maxSelectNum = 3;

    [NonSerialized]
    protected readonly List<MergeCell> cells = [];

    [NonSerialized]
    protected WebRequest request = WebRequest.None;

    // Best first.
    protected abstract IEnumerable<int> Sorted();
    protected abstract void Fill(MergeCell cell, int onlyId);
    protected abstract int Needed(int main);
    protected abstract void ShowStep(int main);
    protected abstract bool CanMergeAll { get; }
    protected abstract WebRequest Merge(int main, List<int> materials);
    protected abstract WebRequest MergeAll();

    public abstract bool CanFeed(int main, int other);
    public abstract bool CanMerge(int onlyId);

    IEnumerable<MergeCell> Shown => cells.Where(cell => cell.Object.Shown);

    protected override void Enabled() => Refill();

    // What is there now, and nothing in hand.
    protected void Refill()
    {
        cells.Fill(itemGo, Sorted(), Fill);
        fastComposeImage.Grey = !CanMergeAll;
        InitComposeList();
    }

    void InitComposeList()
    {
        curSelectList = [];
        foreach (var slot in composeItemList)
            slot.InitInfo(this);
        RefreshAllComposeList();
        NormalSort();
    }

    // What can be merged leads, in the same order.
    void NormalSort()
    {
        for (var i = 0; i < cells.Count; i++)
            cells[i].SetSiblingIndex(i);
        MoveUp(Enumerable.Reverse(cells).Where(cell => CanMerge(cell.OnlyId)));
    }

    static void MoveUp(IEnumerable<MergeCell> first)
    {
        foreach (var cell in first)
            if (cell.Object.Shown)
                cell.SetSiblingIndex(0);
    }

    void RefreshAllComposeList()
    {
        foreach (var slot in composeItemList)
            slot.RefreshSelect(curSelectList);
        foreach (var cell in Shown)
        {
            cell.RefreshSelectInfo(curSelectList);
            cell.RefreshRedPoint(curSelectList.Count == 0);
        }
        composeBtnGo.Shown = curSelectList.Count >= maxSelectNum;
        hintEmptyGo.Shown = curSelectList.Count == 0;
        destribeGo.Shown = curSelectList.Count > 0;
        if (curSelectList.Count > 0)
            ShowStep(curSelectList[0]);
    }

    public int CheckSelectId(int onlyId) => curSelectList.IndexOf(onlyId) + 1;

    public void OnSelectClick(int onlyId)
    {
        if (curSelectList.Count == 0)
        {
            maxSelectNum = Needed(onlyId) + 1;
            for (var i = 0; i < composeItemList.Count; i++)
                composeItemList[i].Object.Shown = i <= maxSelectNum;
            MoveUp(cells.Where(cell => CanFeed(onlyId, cell.OnlyId)));
        }
        else if (curSelectList.Count >= maxSelectNum || !CanFeed(curSelectList[0], onlyId))
            return;
        curSelectList.Add(onlyId);
        RefreshAllComposeList();
    }

    // Without the one that is raised the others have no use.
    public void OnCanelClick(int place)
    {
        if (place == 1)
            curSelectList.Clear();
        else if (place <= curSelectList.Count)
            curSelectList.RemoveAt(place - 1);
        RefreshAllComposeList();
        if (curSelectList.Count == 0)
            NormalSort();
    }

    public void Btn_OnComposeClick()
    {
        if (curSelectList.Count > 1 && !request.IsRunning)
            request = Merge(curSelectList[0], curSelectList[1..]);
    }

    public void Btn_OnFastComposeClick()
    {
        if (CanMergeAll && !request.IsRunning)
            request = MergeAll();
    }

    public void Btn_OnReturnClick() => Object.Hide();
}

// What one press made of many: 5 equipment, 8 pets.
public sealed record FastComposeShow(int type, List<int> showList);
