namespace Zarn.Varnel;

/// <summary>The new session with the e-mail address and phone number after the change.</summary>
public class ChangeEmailOrPhoneNumberData
{
    [NotForScripts] public string? SessionToken { get; set; }
    [NotLogged] public string? NewEmail { get; set; }
    [NotLogged] public string? NewPhoneNumber { get; set; }
}
