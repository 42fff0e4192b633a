namespace Zarn;

/// <summary>Where battles between players are held.</summary>
public class NexoServerCfg : DataAsset
{
    /// <summary>The setting "server.room" unless the package names another.</summary>
    [Stored] public string ServerAddress = Settings.Text("server.room");

    /// <summary>Null when the package has no such asset.</summary>
    public static string? GetServerAddress() => Loader.ScriptableConfigLoader<NexoServerCfg>(nameof(NexoServerCfg), logError: false).OrNull()?.ServerAddress;
}
