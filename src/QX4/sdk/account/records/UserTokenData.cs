namespace Zarn.Varnel;

/// <summary>The role and its token for the game server.</summary>
public class UserTokenData
{
    public string? RoleId { get; set; }
    public string? UserToken { get; set; }
}
