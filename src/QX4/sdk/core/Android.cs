/// <summary>What the game asks of Android itself.</summary>
public static partial class Android
{
    /// <summary>An entry of the application's manifest, which the settings below "android.metaData" stand for; null when there is none.</summary>
    public static string? GetMetaData(string key) => Settings.Text($"android.metaData.{key}") is { Length: > 0 } value ? value : null;
}
