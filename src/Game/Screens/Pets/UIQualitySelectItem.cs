using Engine;
using Tables;

namespace Game;

/// <summary>Picks or drops all listed pets of one quality.</summary>
public sealed class UIQualitySelectItem : Component
{
    public Element selectGo,
        groundGo;
    public Label nameText;

    [NonSerialized]
    Enums.PetQuality m_Quality;

    [NonSerialized]
    PetDecomposeDlg pdDlg;

    [NonSerialized]
    bool isSelect;

    /// <summary>Gives the button its quality, with nothing picked.</summary>
    public void InitData(Enums.PetQuality qua, PetDecomposeDlg dlg)
    {
        m_Quality = qua;
        pdDlg = dlg;
        groundGo.Skin = Ui.Current.Skin($"plate quality{(int)qua} r22 lip7");
        nameText.Text = Bag.GetEquipmentTitleName((int)qua, 0);
        Mark(false);
    }

    void Mark(bool isOn)
    {
        isSelect = isOn;
        selectGo.Shown = isOn;
    }

    public void Btn_OnPetSelectClick()
    {
        if (isSelect)
            pdDlg.DeleteQuality(m_Quality);
        else
            pdDlg.SelectQuality(m_Quality);
        Mark(!isSelect);
    }

    /// <summary>Clears the mark if that quality is its own.</summary>
    public void HideQualitySelect(Enums.PetQuality qua)
    {
        if (qua == m_Quality)
            Mark(false);
    }
}
