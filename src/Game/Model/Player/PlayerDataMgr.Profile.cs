using Engine;
using Protocol;
using Tables;

namespace Game;

// Name, avatar and frame, and which of these are new.
public partial class PlayerDataMgr
{
    /// <summary>How the player appears.</summary>
    public sealed class RoleInfoRecord
    {
        /// <summary>The player's name.</summary>
        public string name = "";

        /// <summary>The item ids of the avatar and the frame that are worn.</summary>
        public int avatarId = Item.FirstAvatar,
            avatarFrameId = Item.FirstFrame;

        public List<int> avatarList = [Item.FirstAvatar],
            avatarFrameList = [Item.FirstFrame]; // the avatars and the frames that are owned

        /// <summary>When the name was last changed, despite the field's name.</summary>
        public DateTime expireTime;

        /// <summary>How often the name was changed.</summary>
        public int exchangNameNum;
    }

    // The states of an avatar or frame that was won.
    const int Unseen = 0,
        Seen = 1;

    RoleInfoRecord roleRecord;

    /// <summary>The player's profile.</summary>
    public RoleInfoRecord GetRoleInfoRecord() => roleRecord;

    DateTime registerDate;

    /// <summary>When the account was made, in the device's time.</summary>
    public DateTime GetRegisterDateTime => registerDate;

    public readonly OrderedDictionary<int, NewAvatarRecord> newAvatarDic = [];

    /// <summary>Raised when name, avatar or frame has changed, or one was won.</summary>
    public readonly Signal OnRoleInfoChangeRefreshAction = new();

    /// <summary>Takes the profile from the sign-in. An avatar or frame of 0 is the first one.</summary>
    public void LoadingRoleInfoData(
        int avatar,
        int avatarFrame,
        string nickName,
        DateTime nickNameUpdateTime,
        int nickNameNum,
        DateTime registerTime
    )
    {
        roleRecord.name = nickName;
        roleRecord.avatarId = avatar == 0 ? Item.FirstAvatar : avatar;
        roleRecord.avatarFrameId = avatarFrame == 0 ? Item.FirstFrame : avatarFrame;
        roleRecord.expireTime = nickNameUpdateTime;
        roleRecord.exchangNameNum = nickNameNum;
        registerDate = registerTime;
    }

    /// <summary>A time of the server, in milliseconds since 1970, as the device's local time.</summary>
    public static DateTime DateTimeChange(ServerTime ms) => ms.Local();

    /// <summary>Takes the list of all avatars and frames that the player owns.</summary>
    public void LoadingRoleInfoData(Json reply)
    {
        var owned = reply.As<GetRoleAvatarListReply>().avatars;
        roleRecord.avatarList = [.. owned.Where(id => id <= Item.LastAvatar).Prepend(Item.FirstAvatar).Distinct()];
        roleRecord.avatarFrameList = [.. owned.Where(id => id > Item.LastAvatar).Prepend(Item.FirstFrame).Distinct()];
    }

    List<int> Owned(Enums.AvatarType type) =>
        type switch
        {
            Enums.AvatarType.Avatar => roleRecord.avatarList,
            Enums.AvatarType.AvatarFrame => roleRecord.avatarFrameList,
            _ => [],
        };

    /// <summary>Whether the player owns this avatar or frame, despite the name.</summary>
    public bool CheckAvatarLocked(Enums.AvatarType type, int itemId) => Owned(type).Contains(itemId);

    /// <summary>Grants an avatar or frame and marks it as new.</summary>
    public void AddRoleAvatarId(Enums.AvatarType type, int itemId)
    {
        if (!CheckAvatarLocked(type, itemId))
            Owned(type).Add(itemId);
        AddNewAvatarIdList(itemId);
        OnRoleInfoChangeRefreshAction.Raise();
    }

    /// <summary>Wears an avatar or frame, if it is owned.</summary>
    public void SelectRoleAvatar(Enums.AvatarType type, int itemId)
    {
        if (CheckAvatarLocked(type, itemId))
        {
            if (type == Enums.AvatarType.Avatar)
                roleRecord.avatarId = itemId;
            else
                roleRecord.avatarFrameId = itemId;
        }
        OnRoleInfoChangeRefreshAction.Raise();
    }

    public void WriteRoleName(string name, DateTime nickNameUpdateTime)
    {
        roleRecord.name = name;
        roleRecord.expireTime = nickNameUpdateTime;
        roleRecord.exchangNameNum++;
        OnRoleInfoChangeRefreshAction.Raise();
    }

    /// <summary>Marks as new every avatar and frame that this <see cref="AvatarLock"/> and value win.</summary>
    public void NewAvatarIdCheckIn(int lockedType, int value)
    {
        foreach (var row in avatarConfig.Rows)
            if (row.lockedType == lockedType && row.lockValue == value)
                AddNewAvatarIdList(row.itemId);
    }

    public void AddNewAvatarIdList(int avatarId)
    {
        if (newAvatarDic.TryAdd(avatarId, new() { avatarId = avatarId }))
            SaveNewAvatarData();
    }

    /// <summary>Takes the "new" mark off an avatar or frame that the player has looked at.</summary>
    public void SetNewAvatarIdList(int avatarId)
    {
        if (CheckAvatarRedPoint(avatarId))
        {
            newAvatarDic[avatarId].state = Seen;
            SaveNewAvatarData();
        }
        RefreshRedPoints();
    }

    public void SaveNewAvatarData()
    {
        Save.newAvatarIdList = [.. newAvatarDic.Values];
        Save.SaveData();
    }

    /// <summary>Whether any avatar or frame is still marked as new.</summary>
    public bool CheckAvatarRedPoint() => newAvatarDic.Values.Any(record => record.state == Unseen);

    /// <summary>Whether this avatar or frame is still marked as new.</summary>
    public bool CheckAvatarRedPoint(int avatarId) => newAvatarDic.GetValueOrDefault(avatarId) is { state: Unseen };

    /// <summary>Whether one of that kind is still marked as new.</summary>
    public bool CheckAvatarRedPointByType(Enums.AvatarType type) =>
        newAvatarDic.Values.Any(record =>
            record.state == Unseen
            && type switch
            {
                Enums.AvatarType.Avatar => record.avatarId is >= Item.FirstAvatar and <= Item.LastAvatar,
                Enums.AvatarType.AvatarFrame => record.avatarId is >= Item.FirstFrame and <= Item.LastFrame,
                _ => false,
            }
        );
}
