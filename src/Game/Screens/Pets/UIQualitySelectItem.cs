using Engine;
using Tables;

namespace Game;

// All pets of one colour, in or out.
public sealed class UIQualitySelectItem : Component
{
    public Element selectGo,
        groundGo;

    [NonSerialized]
    Enums.PetQuality m_Quality;

    [NonSerialized]
    PetDecomposeDlg pdDlg;

    [NonSerialized]
    bool isSelect;

    public void InitData(Enums.PetQuality qua, PetDecomposeDlg dlg)
    {
        m_Quality = qua;
        pdDlg = dlg;
        groundGo.Skin = Ui.Current.Skin($"plate quality{(int)qua} r24 lip7");
        Mark(false);
    }

    void Mark(bool isOn) => selectGo.Shown = isSelect = isOn;

    public void Btn_OnPetSelectClick()
    {
        if (isSelect)
            pdDlg.DeleteQuality(m_Quality);
        else
            pdDlg.SelectQuality(m_Quality);
        Mark(!isSelect);
    }

    public void HideQualitySelect(Enums.PetQuality qua)
    {
        if (qua == m_Quality)
            Mark(false);
    }
}
