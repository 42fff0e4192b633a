namespace Zarn.Varnel;

/// <summary>What is kept to log the player in again at the next start.</summary>
[NotForScripts]
public class LoginCredential
{
    public LoginCredential() { }

    public LoginCredential(AccountType? accountType) => AccountType = accountType;

    /// <summary>Null when the server did not allow storing it.</summary>
    public string? SessionToken { get; set; }

    /// <inheritdoc cref="UserData.ThirdPartAccountId"/>
    [NotLogged] public string? AccountId { get; set; }

    public AccountType? AccountType { get; set; }
}
