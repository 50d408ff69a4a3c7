using Protocol;
using Tables;

namespace Server;

public sealed class ProfileState
{
    public string Name = "";
    public int Avatar,
        Frame;
    public DateTimeOffset? Renamed;
    public int Renames;
    public SortedSet<int> Owned = [601, 701];
}

// How the player appears: a name, a picture and a frame.
public sealed class Profile(Player player) : Feature(player)
{
    ProfileState State => player.Get<ProfileState>();

    internal void Own(int id) => State.Owned.Add(id);

    // A VIP level or a stage also wins the pictures of those below it.
    internal void OwnFor(int lockedType, int value)
    {
        foreach (var icon in Tables._PalyerIconConfig.GetInfoList(lockedType))
            if (
                lockedType is AvatarLock.VipLevel or AvatarLock.Stage
                    ? value >= icon.lockValue
                    : value == icon.lockValue
            )
                Own(icon.itemId);
    }

    public object GetRoleAvatarList() => new { avatars = State.Owned };

    public object ReviseRoleData(int avatar, int avatarFrame, string nickName, int type)
    {
        switch (type)
        {
            case 0:
                Rename(nickName);
                return new { expireTime = Ms(Now) };
            case 1:
                Require(avatar < Item.FirstFrame && State.Owned.Contains(avatar), ServerError.NoSuchId);
                State.Avatar = avatar;
                break;
            case 2:
                Require(avatarFrame >= Item.FirstFrame && State.Owned.Contains(avatarFrame), ServerError.NoSuchId);
                State.Frame = avatarFrame;
                break;
            default:
                throw new Refusal(ServerError.Unreadable);
        }
        return new { };
    }

    void Rename(string typed)
    {
        var name = PlayerName.Accept(typed) ?? throw new Refusal(ServerError.Impossible);
        Require(name != State.Name, ServerError.NothingToDo);
        Require(State.Renamed == null || Now - State.Renamed >= TimeSpan.FromDays(1), ServerError.Limit);
        if (State.Renames > 0)
            Bag.Pay(Item.Diamonds, Common.NameChangeCost);
        State.Name = name;
        State.Renamed = Now;
        State.Renames = State.Renames + 1;
    }
}
