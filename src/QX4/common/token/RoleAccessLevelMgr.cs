namespace Zarn;

/// <summary>The rights of the signed-in player. Scripts decide what they enable.</summary>
[PublicApi]
public static class RoleAccessLevelMgr
{
    [PublicApi] public static bool VerboseLog => IsTester();

    /// <summary>The player's rights; <see cref="AccessLevel.None"/> while nobody is signed in.</summary>
    public static AccessLevel GetAccessLevel() =>
        string.IsNullOrEmpty(Identifys.UserToken) ? AccessLevel.None : (AccessLevel)TokenHelper.GetAccessLevelFromToken(Identifys.UserToken);

    public static bool IsTester() => GetAccessLevel() > AccessLevel.None;
}
