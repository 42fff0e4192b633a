namespace Zarn.GameFramework;

/// <summary>The identity of this build, which is sent with every request, login and statistic.</summary>
/// <remarks>Read from the built-in file "GameConfig". Setters change it for this run only.</remarks>
public sealed partial class GameConfig : DataAsset
{
    /// <summary>The key that overrides the channel, both in the preferences and in the Android manifest.</summary>
    public const string ChannelIdKey = "Zarn.Channel";

    static GameConfig? inst;
    static bool channelIdSet;

    [Stored] string _symbol = "";
    [Stored] PlatformConfig CurrentConfig = new();

    public static string GameSymbol { get => Inst._symbol; set => Inst._symbol = value; }

    public static Platform Platform { get => Current.Platform; set => Current.Platform = value; }

    public static string? ServerRegionValue { get => Current.ServerRegion; set => Current.ServerRegion = value; }

    public static string? ServerId { get => Current.ServerId; set => Current.ServerId = value; }

    public static string Version { get => Current.Version; set => Current.Version = value; }

    /// <summary>The distribution channel. In the editor, the preference counts until a channel is set.</summary>
    public static string ChannelId
    {
        get => !channelIdSet && Host.IsEditor ? ZarnPrefs.GetString(ChannelIdKey, "") : Current.ChannelId;
        set
        {
            Current.ChannelId = value;
            channelIdSet = true;
        }
    }

    /// <summary>The build's server region; <see cref="ServerRegion.None"/> if it is unknown.</summary>
    public static ServerRegion ServerRegion =>
        Enum.TryParse(ServerRegionValue, out ServerRegion region) && !ServerRegionValue.Contains(',') ? region : ServerRegion.None;

    /// <inheritdoc cref="ServerRegion"/>
    public static ServerRegion Region => ServerRegion;

    static GameConfig Inst
    {
        get
        {
            LoadConfig();
            return inst!;
        }
    }

    static PlatformConfig Current => Inst.CurrentConfig;

    /// <summary>Loads the file, once.</summary>
    public static void LoadConfig()
    {
        if (!inst.Exists()) inst = Assets.BuiltIn<GameConfig>(nameof(GameConfig)).OrNull() ?? new GameConfig();
    }

    public static bool IsChannel(string? channelId) => ChannelId.Equals(channelId, StringComparison.OrdinalIgnoreCase);

    [PublicApi]
    public static void PrintInfo()
    {
        Log.Info($"identifier:{Host.AppId}");
        Log.Info($"GameConfig {GameSymbol} Platform:{Platform},ChannelId:{ChannelId},Version:{Version}");
    }

    [ResetState]
    static void Reset() => (inst, channelIdSet) = (null, false);
}
