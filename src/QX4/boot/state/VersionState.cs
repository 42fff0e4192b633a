namespace Zarn;

/// <summary>The state service's order to take a newer client.</summary>
sealed class VersionState
{
    public bool Upgrade;
    public bool Mandatory;

    /// <summary>Where the newer client is.</summary>
    public string? Url;
}
