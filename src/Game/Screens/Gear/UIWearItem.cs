using Engine;
using Tables;

namespace Game;

/// <summary>One slot beside the hero: the worn piece, or the sign of the slot.</summary>
public sealed class UIWearItem : Component
{
    public Enums.EquipmentType bodyType;
    public UIEquipmentItem m_EquipmentItem;

    [NonSerialized]
    int m_OnlyId = 1;

    protected override void Enabled() => Hear(Bag.OnWearUpEffectAtion, WearUpTween);

    /// <summary>Shows what is worn in this slot now.</summary>
    public void RefreshWearInfo()
    {
        var isWear = Bag.CheckWearEquipment((int)bodyType, out m_OnlyId);
        m_EquipmentItem.Object.Shown = isWear;
        if (isWear)
            m_EquipmentItem.InitData(m_OnlyId);
    }

    public void WearUpTween(int onlyId)
    {
        if (onlyId == m_OnlyId)
            Motions.Steps((Element)m_EquipmentItem.Object, (1.2f, .1f), (.9f, .15f), (1.1f, .1f), (1, .05f));
    }
}
