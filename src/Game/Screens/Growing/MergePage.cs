using Engine;

namespace Game;

/// <summary>
/// The page on which materials go into a main piece and raise its quality. Equipment and pets each say what fits and
/// what comes out.
/// </summary>
public abstract class MergePage : ScreenCycle
{
    public MergeCell itemGo;
    public List<MergeSlot> composeItemList;
    public Button composeBtnGo,
        fastComposeImage;
    public Element hintEmptyGo,
        destribeGo,
        assistantGo,
        emptyGo;
    public ScrollView listView;

    /// <summary>The main piece's highest level and its value, now and after the merge.</summary>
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
    protected readonly List<MergeCell> equipmentList = [];

    [field: NonSerialized]
    protected Claim claim => field ??= new(this);

    /// <summary>Returns the unique ids of all that is owned, the best first.</summary>
    protected abstract IEnumerable<int> Sorted();
    protected abstract void Fill(MergeCell cell, int onlyId);

    /// <summary>Returns how many materials a main piece takes.</summary>
    protected abstract int Needed(int main);

    /// <summary>Writes the figures of a main piece before and after its merge.</summary>
    protected abstract void ShowStep(int main);
    protected abstract bool CanMergeAll { get; }
    protected abstract WebRequest Merge(int main, List<int> materials);
    protected abstract WebRequest MergeAll();

    /// <summary>Whether the other piece may go into the main one. Both are unique ids.</summary>
    public abstract bool CanFeed(int main, int other);

    /// <summary>Whether the bag holds enough material for this piece.</summary>
    public abstract bool CanMerge(int onlyId);

    IEnumerable<MergeCell> Listed => equipmentList.Where(cell => cell.Object.Shown);

    protected override void Enabled() => RefreshEquipmentInfo();

    /// <summary>Lists anew if something has come or gone. Otherwise the picks stay.</summary>
    protected void FollowBag()
    {
        if (!Listed.Select(cell => cell.OnlyId).ToHashSet().SetEquals(Sorted()))
            RefreshEquipmentInfo();
    }

    /// <summary>Lists what is owned now, with nothing picked.</summary>
    protected void RefreshEquipmentInfo()
    {
        equipmentList.Fill(itemGo, Sorted(), Fill);
        emptyGo.Shown = !Listed.Any();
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

    // What can be merged comes first; both halves keep their order.
    void NormalSort()
    {
        for (var i = 0; i < equipmentList.Count; i++)
            equipmentList[i].SetSiblingIndex(i);
        MoveUp(Enumerable.Reverse(equipmentList).Where(cell => CanMerge(cell.OnlyId)));
    }

    // The list goes along to its top, or these would come out of sight.
    void MoveUp(IEnumerable<MergeCell> first)
    {
        listView.Stop();
        listView.Offset = default;
        foreach (var cell in first)
            if (cell.Object.Shown)
                cell.SetSiblingIndex(0);
    }

    void RefreshAllComposeList()
    {
        foreach (var slot in composeItemList)
            slot.RefreshSelect(curSelectList);
        foreach (var cell in Listed)
        {
            cell.RefreshSelectInfo(curSelectList);
            cell.RefreshRedPoint(curSelectList.Count == 0);
        }
        composeBtnGo.Shown = curSelectList.Count >= maxSelectNum;
        RefreshDestribe();
    }

    void RefreshDestribe()
    {
        var isPicked = curSelectList.Count > 0;
        hintEmptyGo.Shown = !isPicked;
        destribeGo.Shown = isPicked;
        assistantGo.Shown = isPicked;
        if (isPicked)
            ShowStep(curSelectList[0]);
    }

    void MoveUpCompose(int main) => MoveUp(equipmentList.Where(cell => CanFeed(main, cell.OnlyId)));

    /// <summary>Returns the place of a piece among the picks, from 1; 0 when it is not picked.</summary>
    public int CheckSelectId(int onlyId) => curSelectList.IndexOf(onlyId) + 1;

    /// <summary>Picks a piece: the first one as the main piece, the next ones as materials if they fit.</summary>
    public void OnSelectClick(int onlyId)
    {
        if (curSelectList.Count == 0)
        {
            maxSelectNum = Needed(onlyId) + 1;
            for (var i = 0; i < composeItemList.Count; i++)
                composeItemList[i].Object.Shown = i <= maxSelectNum;
            MoveUpCompose(onlyId);
        }
        else if (curSelectList.Count >= maxSelectNum || !CanFeed(curSelectList[0], onlyId))
            return;
        curSelectList.Add(onlyId);
        RefreshAllComposeList();
    }

    /// <summary>Drops the pick at a place, from 1. Dropping the main piece drops all.</summary>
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
        if (curSelectList.Count > 1)
            claim.Send(_ => Merge(curSelectList[0], curSelectList[1..]));
    }

    public void Btn_OnFastComposeClick()
    {
        if (CanMergeAll)
            claim.Send(_ => MergeAll());
    }

    public void Btn_OnReturnClick() => Object.Hide();
}
