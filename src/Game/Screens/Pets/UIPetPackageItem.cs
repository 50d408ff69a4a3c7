using Engine;
using Tables;

namespace Game;

/// <summary>A place of the pet bag: with a pet, empty, or closed. Only the first closed one is for sale.</summary>
public sealed class UIPetPackageItem : Component
{
    public Element cellLockedGo;
    public UIPetItem havePetGo;

    [NonSerialized]
    int m_Id,
        m_CellId = 1;

    [NonSerialized]
    bool isUnLocked;

    bool isHavePet => m_Id != 0;

    protected override void Enabled() => Hear(Pets.OnPetOperateAction, _ => Refresh());

    /// <summary>Gives the place its number, from 1, and opens or closes it.</summary>
    public void CheckCell(int cellId, bool isOpen)
    {
        m_CellId = cellId;
        isUnLocked = isOpen;
        cellLockedGo.Shown = !isOpen;
        RefreshButton();
    }

    // An empty place does nothing, so it does not light up under the mouse.
    void RefreshButton() => ((Button)Object).Enabled = isHavePet || !isUnLocked;

    /// <summary>Shows the pet of a unique id, or none for 0.</summary>
    public void InitData(int id)
    {
        m_Id = id;
        Refresh();
    }

    public void Refresh()
    {
        RefreshButton();
        havePetGo.Object.Shown = isHavePet;
        if (isHavePet)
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
        CheckCell(m_CellId, isOpen: true);
    }
}
