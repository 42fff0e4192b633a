namespace Zarn.GameFramework;

/// <summary>A version number in an asset.</summary>
public sealed class GameVersion : DataAsset
{
    [Stored] string _version = "";

    public VersionNumber Version => new(_version);

    public static implicit operator string(GameVersion version) => version._version;

    public static implicit operator VersionNumber(GameVersion version) => version.Version;
}
