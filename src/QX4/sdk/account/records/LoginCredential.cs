namespace Zarn.Varnel;

/// <summary>The saved data that logs the player in again at the next start.</summary>
[NotForScripts]
public class LoginCredential
{
    public LoginCredential() { }

    public LoginCredential(AccountType? accountType) => AccountType = accountType;

    /// <summary>The session token; null if the server did not allow storing it.</summary>
    public string? SessionToken { get; set; }

    /// <inheritdoc cref="UserData.ThirdPartAccountId"/>
    [NotLogged] public string? AccountId { get; set; }

    public AccountType? AccountType { get; set; }
}
