using Engine;
using Tables;

namespace Game;

/// <summary>A portrait or a frame in the list of the profile.</summary>
public sealed class UIRoleAvatarItem : Component
{
    public Picture iconImage;
    public Element selectGo,
        inUseGo,
        locked,
        redPoint;

    [NonSerialized]
    int m_ItemId;

    [NonSerialized]
    RoleInfoTip connectTip;

    public void InitData(int itemId, Enums.AvatarType type, RoleInfoTip tip)
    {
        m_ItemId = itemId;
        connectTip = tip;
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        redPoint.Shown = Account.CheckAvatarRedPoint(itemId);
        locked.Shown = !Account.CheckAvatarLocked(type, itemId);
        iconImage.Grey = locked.Shown;
    }

    public void Selected(int itemId) => selectGo.Shown = itemId == m_ItemId;

    public void Used(int itemId) => inUseGo.Shown = itemId == m_ItemId;

    public void Btn_OnSelectClick()
    {
        Account.SetNewAvatarIdList(m_ItemId);
        connectTip.SelectItem(m_ItemId);
        redPoint.Hide();
    }
}
