namespace Protocol;

/// <summary>Who signs in through a store with <see cref="ServerCommand.Game_RegisterNew"/>.</summary>
/// <param name="openId">The number of the player there.</param>
/// <param name="advId">The device's id for advertisers.</param>
public sealed record ChannelInfo(string openId, string userName, string password, string advId = "");
