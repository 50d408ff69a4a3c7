using Engine;
using Tables;

namespace Game;

/// <summary>One pet at large: its model, name, quality, level and power.</summary>
public sealed class UIPetCard : Component
{
    /// <summary>The pet's name, quality, level and power.</summary>
    public Label nameText,
        qualityText,
        lvText,
        powerText;
    public Element qualityLoadImage;
    public ModelPicture modeGo;

    [NonSerialized]
    int shownPet;

    /// <summary>Fills the card. The model is replaced only for another template.</summary>
    public void Show(PetDataMgr.PetRecord pet)
    {
        if (pet.Row() is not { } row)
            return;
        var quality = (Enums.EquipmentQuality)row.quality;
        nameText.TextId = row.nameId;
        qualityText.Text = Bag.GetEquipmentTitleName((int)row.quality, row.childQua);
        qualityText.Tint = SpriteResoursControl.Instance.GetEquipmentColor_2(quality);
        qualityLoadImage.Skin = Ui.Current.Skin($"tag quality{(int)quality}");
        lvText.Text = $"Lv.{pet.lv}/{row.lvLimit}";
        powerText.Text = Common.ConvertIntToString(row.Power(pet.lv));
        if (pet.petId == shownPet)
            return;
        shownPet = pet.petId;
        modeGo.ShowPet(pet.petId);
    }
}
