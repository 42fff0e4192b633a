using Zarn;

namespace Nexo;

/// <summary>Network settings for room battles.</summary>
public class NexoParams : DataAsset
{
    /// <summary>The room server's port where no setting names another.</summary>
    public const int UsualPort = 5055;

    /// <summary>The server plugin for battle rooms.</summary>
    [Stored] public string PluginName = "QX4_55";

    [Stored] public int Port = Settings.Int("server.roomPort", UsualPort);

    /// <summary>Packets per second.</summary>
    [Stored] public int SendRate = 30;

    /// <summary>The largest number of states that a client sends per second.</summary>
    [Stored] public int MaxSendRateSerialize = 30;

    /// <summary>Minimum delay of mirrors in seconds.</summary>
    [Stored] public float BaseDelay = 0.3f;

    /// <summary>Speed at which a mirror approaches the newest state when the stream is late, per second.</summary>
    [Stored] public float ExtrapolationLerpModulus = 10;

    // Attempts to reconnect: in the first series, and after each "Retry".
    [Stored] public int FirstReconnectTime = 3;
    [Stored] public int SecondReconnectTime = 1;

    /// <summary>Number of states that a mirror keeps in reserve.</summary>
    [Stored] public float PlayBackModulus = 4;

    /// <summary>The smallest and largest additional delay of mirrors in seconds, which depends on the pings of sender and receiver.</summary>
    [Stored] public Threshold PlayBackPingThreshold = new(0.1f, 2);

    /// <summary>Seconds in which a mirror's delay adapts to a new ping.</summary>
    [Stored] public float InterpolationDelaySmoothTime = 1;

    /// <summary>The share of the distance to its target position that a mirrored plane covers in a frame.</summary>
    [Stored] public float InterpolationLerpValue = 0.5f;

    [Stored] public bool CrcCheckEnabled = true;

    /// <summary>States per second by ping. Each key is the highest ping in milliseconds for its rate.</summary>
    [Stored] public IntIntDictionary SendRateSerializeOfPing = new() { [100] = 8, [150] = 10, [200] = 12, [300] = 15, [500] = 20 };

    /// <summary>States per second while the player is alone in the room; 0 for the normal rate.</summary>
    [Stored] public int OnePlayerSendRate = 10;

    /// <summary>The settings from the package. If it has none, defaults are used and a line is logged.</summary>
    public static NexoParams GetParams() => Loader.ScriptableConfigLoader<NexoParams>(nameof(NexoParams)).OrNull() ?? new NexoParams();
}
