using Engine;
using Tables;

namespace Game;

// The hero and his pet, what they are worth, and the six worn pieces.
public sealed class UIRoleGroup : Component
{
    public Label attackText,
        hpText,
        reductionText;
    public List<UIWearItem> wearList;
    public UIEquipmentItem tryItem;
    public ModelPicture modeParent_pet;

    [NonSerialized]
    int shownPet;

    public void RefreshRoleInfo()
    {
        attackText.Text = Common.ConvertIntToString(Account.GetPlayerPower());
        hpText.Text = Common.ConvertIntToString(Account.GetPlayerHp());
        reductionText.Text = Common.ConvertIntToString(
            Account.GetTanlentAddValue((int)Enums.PlayerAttributeType.Reduce)
        );
        foreach (var slot in wearList)
            slot.RefreshWearInfo();
        RefreshSkinMode_Pet();
        TryEquipment();
    }

    // Without a fighting pet the one that was last seen stays.
    void RefreshSkinMode_Pet()
    {
        if (Pets.GetFightingPet() is not { } pet || pet.petId == shownPet)
            return;
        shownPet = pet.petId;
        modeParent_pet.ShowPet(pet.petId);
    }

    void TryEquipment()
    {
        var trial = Account.GetTryEquipmentRecord();
        tryItem.Object.Shown = trial is { equipmentId: not 0, state: 0 };
        if (tryItem.Object.Shown)
            tryItem.InitDataShow(trial.equipmentId);
    }
}
