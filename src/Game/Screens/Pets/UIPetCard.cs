using Engine;
using Tables;

namespace Game;

// One pet at large: its figure, name, quality, level and power.
public sealed class UIPetCard : Component
{
    public Label nameText,
        qualityText,
        lvText,
        powerText;
    public Element qualityLoadImage;
    public ModelPicture modeGo;

    [NonSerialized]
    int shownPet;

    public void Show(PetDataMgr.PetRecord pet)
    {
        if (pet.Row() is not { } row)
            return;
        var quality = (Enums.EquipmentQuality)row.quality;
        nameText.TextId = row.nameId;
        qualityText.Text = Bag.GetEquipmentTitleName((int)row.quality, row.childQua);
        qualityLoadImage.Skin = Ui.Current.Skin($"tag quality{(int)quality}");
        lvText.Text = $"Lv.{pet.lv}/{row.lvLimit}";
        powerText.Text = Common.ConvertIntToString(row.Power(pet.lv));
        if (pet.petId == shownPet)
            return;
        shownPet = pet.petId;
        modeGo.ShowPet(pet.petId);
    }
}
