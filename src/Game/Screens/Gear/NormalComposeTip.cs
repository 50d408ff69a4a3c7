namespace Game;

/// <summary>Shows the piece that a merge by hand has made. Takes its template id.</summary>
public sealed class NormalComposeTip : MergedTip
{
    public UIEquipmentItem m_Item;

    protected override void OnSetParams(Params param)
    {
        var config = Config._equipmentConfig;
        var template = param.GetInt();
        if (config.GetInfo(template) is not { } now || config.GetInfo(template - 1) is not { } before)
            return;
        m_Item.InitDataShow(template);
        m_Item.levelText.Hide();
        ShowName(now.m_nameId, now.quality, now.qualityLevel);
        ShowLevelLimit(before.maxLevel, now.maxLevel);
        ShowValue(now.IsAttack ? Words.AttackRise : Words.HpRise, before.baseValue, now.baseValue);
        entryText.Text = now.entryList.Count > before.entryList.Count ? now.LastEntry() : "nil";
        entryText.Tint = nameText.Tint;
    }
}
