namespace Zarn;

/// <summary>The state service's order to take a newer client.</summary>
sealed class VersionState
{
    public bool Upgrade;
    public bool Mandatory;

    /// <summary>The download address of the newer client.</summary>
    public string? Url;
}
