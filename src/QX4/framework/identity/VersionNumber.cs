using System.Globalization;

namespace Zarn.GameFramework;

/// <summary>A version with three numbers, parsed from any text. Missing and invalid numbers count as 0.</summary>
public readonly struct VersionNumber
{
    readonly string version;

    public VersionNumber(string version)
    {
        var parts = version.Split('.');
        Major = Part(0);
        Minor = Part(1);
        Patch = Part(2);
        this.version = $"{Major}.{Minor}.{Patch}";

        int Part(int index) => int.TryParse(parts.ElementAtOrDefault(index), CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    public VersionNumber(int major, int minor, int patch)
    {
        Major = major;
        Minor = minor;
        Patch = patch;
        version = $"{major}.{minor}.{patch}";
    }

    public int Major { get; }

    public int Minor { get; }

    public int Patch { get; }

    public static implicit operator string(VersionNumber version) => version.ToString();

    public override string ToString() => version ?? "0.0.0";
}
