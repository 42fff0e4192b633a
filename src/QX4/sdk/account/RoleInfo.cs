namespace Zarn.Varnel;

/// <summary>A role that the player has on one of the game's servers. Its id and its server make it the same role.</summary>
public class RoleInfo
{
    public string? RoleId;
    public string? PlayerId;
    public string? RoleName;
    public string? RoleLevel;
    public string? ServerId;
    public string? Version;
    public string? ChannelId;
    public string? CreateTime;
    public List<RoleBalanceInfo>? Balance;
    public Dictionary<string, string>? ExtraData;

    public override bool Equals(object? obj) => obj is RoleInfo other && RoleId == other.RoleId && ServerId == other.ServerId;

    public override int GetHashCode() => HashCode.Combine(RoleId, ServerId);
}
