namespace Zarn.GameFramework;

/// <summary>Where this build comes from, read from the built-in file "About".</summary>
public sealed class About : DataAsset
{
    const string Unknown = "Unknown";

    static About? inst;

    [Stored] string? builder;
    [Stored] long buildTime;
    [Stored] string? commitId;
    [Stored] int commitCount;

    public static string Builder => Inst.builder ?? Unknown;

    public static long BuildTime => Inst.buildTime;

    public static string CommitId => Inst.commitId ?? Unknown;

    [PublicApi] public static int CommitCount => Inst.commitCount;

    static About Inst
    {
        get
        {
            LoadConfig();
            return inst!;
        }
    }

    /// <summary>Loads the file, once.</summary>
    public static void LoadConfig()
    {
        if (!inst.Exists()) inst = Assets.BuiltIn<About>(nameof(About)).OrNull() ?? new About();
    }

    public override string ToString() => $"Builder:{Builder}\nTime:{BuildTime}\nCommitId:{CommitId}";

    [ResetState]
    static void Reset() => inst = null;
}
