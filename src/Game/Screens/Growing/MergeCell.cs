using Engine;

namespace Game;

// A piece or a pet in the list of a merge page: what is taken, what may follow, what can be merged at all.
public abstract class MergeCell : Component
{
    public Element maskGo,
        selectedGo,
        onWearGo,
        redPointGo;

    protected MergePage? Page { get; private set; }

    public abstract int OnlyId { get; }
    protected abstract bool IsWorn { get; }

    // Nothing comes after the highest grade.
    protected abstract bool IsHighest { get; }

    protected void InitMerge(MergePage dlg)
    {
        Page = dlg;
        maskGo.Hide();
        selectedGo.Hide();
        onWearGo.Shown = IsWorn;
    }

    // Nothing in hand: all open. Else what cannot follow lies in the dark.
    public virtual void RefreshSelectInfo(List<int> selected)
    {
        var isTaken = selected.Contains(OnlyId);
        selectedGo.Shown = isTaken;
        maskGo.Shown = isTaken || selected.Count > 0 && !Page!.CanFeed(selected[0], OnlyId);
    }

    public void RefreshRedPoint(bool isShow) => redPointGo.Shown = isShow && Page!.CanMerge(OnlyId);

    public void SetSiblingIndex(int index) => Object.SiblingIndex = index;

    protected void Select()
    {
        if (Page == null || IsHighest)
            return;
        if (Page.CheckSelectId(OnlyId) is > 0 and var place)
            Page.OnCanelClick(place);
        else
            Page.OnSelectClick(OnlyId);
    }
}

// A place in the row above the list: 0 what comes out, 1 what is raised, then what goes in.
public abstract class MergeSlot : Component
{
    public int composeId;
    public Element maskGo;

    [NonSerialized]
    public bool isFilled;

    [NonSerialized]
    MergePage? m_Dlg;

    protected abstract Element Cell { get; }
    protected abstract (int Template, int Level) Read(int onlyId);
    protected abstract void Show(int template, int level, bool isShowLevel, bool isLikeBody);

    public abstract int GetMaterialId(int main);

    // Any of its kind will do, not only its like.
    public abstract bool IsLikeBody(int main);

    public void InitInfo(MergePage dlg)
    {
        m_Dlg = dlg;
        Clear();
    }

    void Clear()
    {
        Cell.Hide();
        maskGo.Hide();
        isFilled = false;
    }

    public void RefreshSelect(List<int> selected)
    {
        Clear();
        if (selected.Count == 0)
            return;
        var (main, level) = Read(selected[0]);
        isFilled = composeId > 0 && selected.Count >= composeId;
        Cell.Show();
        if (composeId == 0)
            Show(main + 1, level, true, false);
        else if (isFilled)
        {
            var (template, own) = Read(selected[composeId - 1]);
            Show(template, own, true, false);
        }
        else
        {
            Show(GetMaterialId(main), level, false, IsLikeBody(main));
            maskGo.Show();
        }
    }

    public void Btn_OnCancelClick()
    {
        if (composeId > 0 && isFilled)
            m_Dlg!.OnCanelClick(composeId);
    }
}
