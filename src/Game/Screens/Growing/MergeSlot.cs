using Engine;

namespace Game;

/// <summary>
/// A slot above the list of a merge page. Slot 0 shows the result, 1 the main piece, the others its materials.
/// </summary>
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

    /// <summary>Returns the template that an empty slot shows as the material for a main template.</summary>
    public abstract int GetMaterialId(int main);

    /// <summary>
    /// Tells whether anything of the same kind and quality will do as material, not only the same design.
    /// </summary>
    public abstract bool IsLikeBody(int main);

    /// <summary>Ties the slot to its page and empties it.</summary>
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

    /// <summary>Shows this slot's share of the picks, or faintly the material that it still needs.</summary>
    public void RefreshSelect(List<int> selected)
    {
        Clear();
        if (selected.Count == 0)
            return;
        var (main, level) = Read(selected[0]);
        isFilled = composeId > 0 && selected.Count >= composeId;
        Cell.Show();
        if (composeId == 0)
            Show(main + 1, level, isShowLevel: true, isLikeBody: false);
        else if (isFilled)
        {
            var (template, own) = Read(selected[composeId - 1]);
            Show(template, own, isShowLevel: true, isLikeBody: false);
        }
        else
        {
            Show(GetMaterialId(main), level, isShowLevel: false, IsLikeBody(main));
            maskGo.Show();
        }
    }

    public void Btn_OnCancelClick()
    {
        if (composeId > 0 && isFilled)
            m_Dlg!.OnCanelClick(composeId);
    }
}
