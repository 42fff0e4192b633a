namespace Zarn.Varnel;

/// <summary>A changed password replaces the session.</summary>
public class ChangePasswordData
{
    [NotForScripts] public string? SessionToken { get; set; }

    /// <summary>Unix seconds.</summary>
    public long PasswordUpdateTime { get; set; }
}
