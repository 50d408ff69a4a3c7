using Engine;
using Tables;

namespace Game;

// A place in the bag: a pet, none, or still to be bought. Only the first closed one is for sale.
public sealed class UIPetPackageItem : Component
{
    public Element cellLockedGo;
    public UIPetItem havePetGo;

    [NonSerialized]
    int m_Id,
        m_CellId = 1;

    [NonSerialized]
    bool isUnLocked;

    public void CheckCell(int cellId, bool isOpen)
    {
        m_CellId = cellId;
        isUnLocked = isOpen;
        cellLockedGo.Shown = !isOpen;
    }

    public void InitData(int id)
    {
        m_Id = id;
        Refresh();
    }

    public void Refresh()
    {
        havePetGo.Object.Shown = m_Id != 0;
        if (m_Id != 0)
            havePetGo.Refresh(m_Id);
    }

    public void Btn_OnSelecClick()
    {
        if (!isUnLocked)
        {
            if (m_CellId == Pets.GetPetCellNum + 1)
                Screens.ShowTip(UITipId.UnlockedPetCell, Params.Factory.Create(RealyLockedCell));
            return;
        }
        if (Pets.GetPetRecord(m_Id) is not { } pet)
            return;
        Screens.ShowDlg(UIDlgId.PetLevelUp, Params.Factory.Create(m_Id));
        if (Guides.CurGuideStep == Enums.GuideStepEnum.PetInfo_PetItemSelect)
            Finger.Point(
                Pets.GetPetPieceNum >= PetRows.LevelCost(pet.lv + 1)
                    ? Enums.GuideStepEnum.PetInfo_LevelUp
                    : Enums.GuideStepEnum.PetInfo_FightUp
            );
    }

    void RealyLockedCell()
    {
        Pets.LockedCell(m_CellId);
        CheckCell(m_CellId, true);
    }
}
