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

    /// <summary>Shows a portrait or frame, grey while it is not owned.</summary>
    public void InitData(int itemId, Enums.AvatarType type, RoleInfoTip tip)
    {
        m_ItemId = itemId;
        connectTip = tip;
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        redPoint.Shown = Account.CheckAvatarRedPoint(itemId);
        locked.Shown = !Account.CheckAvatarLocked(type, itemId);
        iconImage.Grey = locked.Shown;
    }

    /// <summary>Marks the cell as previewed if that item is its own.</summary>
    public void Selected(int itemId) => selectGo.Shown = itemId == m_ItemId;

    /// <summary>Marks the cell as worn if that item is its own.</summary>
    public void Used(int itemId) => inUseGo.Shown = itemId == m_ItemId;

    public void Btn_OnSelectClick()
    {
        Account.SetNewAvatarIdList(m_ItemId);
        connectTip.SelectItem(m_ItemId);
        redPoint.Hide();
    }
}
