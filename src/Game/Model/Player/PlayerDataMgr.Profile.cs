using Engine;
using Tables;

namespace Game;

// Name, avatar and frame, and which of these are new.
public partial class PlayerDataMgr
{
    public sealed class RoleInfoRecord
    {
        public string name = "";
        public int avatarId = Item.FirstAvatar,
            avatarFrameId = Item.FirstFrame; // worn
        public List<int> avatarList = [Item.FirstAvatar],
            avatarFrameList = [Item.FirstFrame]; // owned
        public DateTime expireTime; // of the last new name
        public int exchangNameNum; // new names so far
    }

    // The states of an avatar or frame that was won.
    const int Unseen = 0,
        Seen = 1;

    RoleInfoRecord roleRecord;

    public RoleInfoRecord GetRoleInfoRecord() => roleRecord;

    DateTime registerDate;
    public DateTime GetRegisterDateTime => registerDate;
    public readonly OrderedDictionary<int, NewAvatarRecord> newAvatarDic = [];

    public readonly Signal OnRoleInfoChangeRefreshAction = new();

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
    public static DateTime DateTimeChange(Json ms) => ms.Time();

    /// <summary>Takes the list of all avatars and frames that the player owns.</summary>
    public void LoadingRoleInfoData(Json reply)
    {
        var owned = reply["avatars"].Ints;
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

    public void AddRoleAvatarId(Enums.AvatarType type, int itemId)
    {
        if (!CheckAvatarLocked(type, itemId))
            Owned(type).Add(itemId);
        AddNewAvatarIdList(itemId);
        OnRoleInfoChangeRefreshAction.Raise();
    }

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

    public bool CheckAvatarRedPoint() => newAvatarDic.Values.Any(record => record.state == Unseen);

    public bool CheckAvatarRedPoint(int avatarId) => newAvatarDic.GetValueOrDefault(avatarId) is { state: Unseen };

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
