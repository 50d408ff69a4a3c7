using Engine;
using Tables;

namespace Game;

/// <summary>Shows the pet that a merge by hand has made, and the skill it has gained. Takes its unique id.</summary>
public sealed class PetComposeSuccessTip : MergedTip
{
    const int NoSkillText = 6403022;

    public UIPetItem m_Item;
    public UIPetSkillItem skillItem;

    protected override void OnSetParams(Params param)
    {
        if (
            Pets.GetPetRecord(param.GetInt()) is not { } pet
            || pet.Row() is not { } now
            || Config._petConfig.GetInfo(now.petId - 1) is not { } before
        )
            return;
        m_Item.InitData(pet.id);
        ShowName(now.nameId, (Enums.EquipmentQuality)now.quality, now.childQua);
        ShowLevelLimit(before.lvLimit, now.lvLimit);
        ShowValue(Words.AttackRise, before.baseValue, now.baseValue);
        var skill =
            before.skillNum < now.skillNum ? Config._petSkillConfig.GetInfo(pet.skillList.LastOrDefault()) : null;
        skillItem.Object.Shown = skill != null;
        if (skill == null)
            entryText.TextId = NoSkillText;
        else
        {
            entryText.Text = Texts.Format(skill.mesId, skill.addValue);
            skillItem.InitData(skill.index);
        }
    }
}
