using Zarn;

namespace Nexo;

/// <summary>The tuning of room battles' networking.</summary>
public class NexoParams : DataAsset
{
    /// <summary>The server plugin that battle rooms ask for.</summary>
    [Stored] public string PluginName = "QX4_55";

    [Stored] public int Port = Settings.Int("server.roomPort", 5055);

    /// <summary>Packets a second.</summary>
    [Stored] public int SendRate = 30;

    /// <summary>The most states a second that a client sends.</summary>
    [Stored] public int MaxSendRateSerialize = 30;

    /// <summary>Seconds by which mirrors always lag.</summary>
    [Stored] public float BaseDelay = 0.3f;

    /// <summary>How fast a mirror moves to the newest state when the stream is late; per second.</summary>
    [Stored] public float ExtrapolationLerpModulus = 10;

    // Attempts to reconnect: in the first series, and after each "Retry".
    [Stored] public int FirstReconnectTime = 3;
    [Stored] public int SecondReconnectTime = 1;

    /// <summary>The number of states that a mirror keeps in reserve.</summary>
    [Stored] public float PlayBackModulus = 4;

    /// <summary>The range of seconds that the pings of sender and receiver add to a mirror's lag.</summary>
    [Stored] public Threshold PlayBackPingThreshold = new(0.1f, 2);

    /// <summary>Seconds in which a mirror's lag adapts to a new ping.</summary>
    [Stored] public float InterpolationDelaySmoothTime = 1;

    /// <summary>The share of the distance to its target position that a mirrored plane closes in a frame.</summary>
    [Stored] public float InterpolationLerpValue = 0.5f;

    [Stored] public bool CrcCheckEnabled = true;

    /// <summary>States a second, by the highest ping in milliseconds for which the rate holds.</summary>
    [Stored] public IntIntDictionary SendRateSerializeOfPing = new() { [100] = 8, [150] = 10, [200] = 12, [300] = 15, [500] = 20 };

    /// <summary>States a second while the player is alone in the room; 0 to treat that like any room.</summary>
    [Stored] public int OnePlayerSendRate = 10;

    /// <summary>The defaults when the package lacks the asset, which is logged.</summary>
    public static NexoParams GetParams() => Loader.ScriptableConfigLoader<NexoParams>(nameof(NexoParams)).OrNull() ?? new NexoParams();
}
