using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetRoleAvatarList"/> with the avatars and frames that are owned.</summary>
public sealed record GetRoleAvatarListReply(List<int> avatars);

/// <summary>Answers <see cref="ServerCommand.ReviseRoleData"/>.</summary>
/// <param name="expireTime">When the name was changed. Only a new name is answered with it.</param>
public sealed record ReviseRoleDataReply(
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] ServerTime? expireTime = null
);
