namespace Zarn;

/// <summary>The address of the room server.</summary>
public class NexoServerCfg : DataAsset
{
    /// <summary>The address: by default the setting "server.room".</summary>
    [Stored] public string ServerAddress = Settings.Text("server.room");

    /// <summary>The address from the package; null if the package has none.</summary>
    public static string? GetServerAddress() => Loader.ScriptableConfigLoader<NexoServerCfg>(nameof(NexoServerCfg), logError: false).OrNull()?.ServerAddress;
}
