namespace Zarn.Varnel;

/// <summary>The account that is logged in.</summary>
public static partial class VarnelAccountMgr
{
    /// <summary>Its roles on the game's servers, as the last login told them.</summary>
    public static List<RoleInfo>? RoleInfos { get; internal set; }

    public static bool HasRoleInfo(string? serverId) => RoleInfos?.Exists(role => role.ServerId == serverId) == true;

    [ResetState]
    static void Reset() => RoleInfos = null;
}
