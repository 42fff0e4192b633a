namespace Zarn.Varnel;

/// <summary>The new session, with both addresses as they are after the change.</summary>
public class ChangeEmailOrPhoneNumberData
{
    [NotForScripts] public string? SessionToken { get; set; }
    [NotLogged] public string? NewEmail { get; set; }
    [NotLogged] public string? NewPhoneNumber { get; set; }
}
