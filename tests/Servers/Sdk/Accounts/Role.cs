namespace Servers.Sdk;

/// <summary>What the game last reported about the player on one game server.</summary>
public sealed record Role(
    string? RoleId, string? PlayerId, string? RoleName, string? RoleLevel, string? ServerId, string? Version, string? ChannelId, string? CreateTime,
    List<Role.Purse>? Balance, Dictionary<string, string>? ExtraData)
{
    public sealed record Purse(string? BalanceId, string? Balance);
}
