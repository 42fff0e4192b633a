namespace Zarn.Varnel;

/// <summary>The reply to a changed password, with the new session.</summary>
public class ChangePasswordData
{
    [NotForScripts] public string? SessionToken { get; set; }

    /// <summary>Time of the change in Unix seconds.</summary>
    public long PasswordUpdateTime { get; set; }
}
