using Engine;

namespace Game;

// The merged piece, its old figures against the new ones. A press anywhere closes it.
public sealed class NormalComposeTip : ScreenCycle
{
    public UIEquipmentItem m_Item;
    public Label nameText,
        nameTitleText,
        levelText_Before,
        levelText_Now,
        attributeText,
        attributeText_Before,
        attributeText_Now,
        entryText;

    protected override void Enabled() => Sounds.PlayerSoundEffect("merge", 1);

    protected override void OnSetParams(Params param)
    {
        var config = Config._equipmentConfig;
        var template = param.GetInt();
        if (config.GetInfo(template) is not { } now || config.GetInfo(template - 1) is not { } before)
            return;
        var colour = SpriteResoursControl.Instance.GetEquipmentColor(now.quality);
        m_Item.InitDataShow(template);
        m_Item.levelText.Hide();
        nameText.TextId = now.m_nameId;
        nameTitleText.Text = Bag.GetEquipmentTitleName((int)now.quality, now.qualityLevel);
        nameText.Tint = nameTitleText.Tint = colour;
        levelText_Before.Text = before.maxLevel.ToString();
        levelText_Now.Text = now.maxLevel.ToString();
        attributeText.TextId = now.IsAttack ? Words.AttackRise : Words.HpRise;
        attributeText_Before.Text = before.baseValue.ToString();
        attributeText_Now.Text = now.baseValue.ToString();
        entryText.Text = now.entryList.Count > before.entryList.Count ? now.LastEntry() : "nil";
    }
}
