using Engine;
using Tables;

namespace Game;

// A merged pet and what the step has brought.
public sealed class PetComposeSuccessTip : ScreenCycle
{
    const int NoSkillText = 6403022;

    public UIPetItem m_Item;
    public Label nameText,
        nameTitleText,
        levelText_Before,
        levelText_Now,
        attributeText,
        attributeText_Before,
        attributeText_Now,
        entryText;
    public UIPetSkillItem skillItem;

    protected override void Enabled() => Sounds.PlayerSoundEffect("merge", 1);

    protected override void OnSetParams(Params param)
    {
        var tables = Config;
        if (
            Pets.GetPetRecord(param.GetInt()) is not { } pet
            || pet.Row() is not { } now
            || tables._petConfig.GetInfo(now.petId - 1) is not { } before
        )
            return;
        nameText.TextId = now.nameId;
        nameTitleText.Text = Bag.GetEquipmentTitleName((int)now.quality, now.childQua);
        nameText.Tint = nameTitleText.Tint = SpriteResoursControl.Instance.GetEquipmentColor(
            (Enums.EquipmentQuality)now.quality
        );
        m_Item.InitData(pet.id);
        levelText_Before.Text = before.lvLimit.ToString();
        levelText_Now.Text = now.lvLimit.ToString();
        attributeText.TextId = Words.AttackRise;
        attributeText_Before.Text = before.baseValue.ToString();
        attributeText_Now.Text = now.baseValue.ToString();
        var skill =
            before.skillNum < now.skillNum && pet.skillList.Count > 0
                ? tables._petSkillConfig.GetInfo(pet.skillList[^1])
                : null;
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
