namespace Zarn.Varnel;

/// <summary>A role that the player has on one of the game's servers. Roles with the same id and server are equal.</summary>
public class RoleInfo
{
    public string? RoleId { get; set; }
    public string? PlayerId { get; set; }
    public string? RoleName { get; set; }
    public string? RoleLevel { get; set; }
    public string? ServerId { get; set; }
    public string? Version { get; set; }
    public string? ChannelId { get; set; }
    public string? CreateTime { get; set; }
    public List<RoleBalanceInfo>? Balance { get; set; }
    public Dictionary<string, string>? ExtraData { get; set; }

    public override bool Equals(object? obj) => obj is RoleInfo other && RoleId == other.RoleId && ServerId == other.ServerId;

    public override int GetHashCode() => HashCode.Combine(RoleId, ServerId);
}
