using GA;
using Zarn.GameFramework;
using Zarn.Varnel;

namespace Zarn;

/// <summary>Starts attribution, analytics and screen recording, once per process.</summary>
public sealed class SDKInit : SceneBehaviour
{
    public static bool Inited { get; private set; }

    protected override void OnStart()
    {
        if (Inited) return;
        Log.Info("SDKInit");
        GameAnalysis.Init(GameConfigExtensions.IsDouyinChannel() ? StartAttribution() : GameConfig.ChannelId);
        if (!ScreenRecordMgr.Exist) _ = ScreenRecordMgr.InstAC;
        Inited = true;
    }

    /// <summary>Returns the sub-channel of the package, or the build's channel when it has none.</summary>
    static string StartAttribution()
    {
        OceanEnginePlugin.Init(Settings.Text("analytics.oceanEngineAppId"), GameConfig.ChannelId);
        return HumeSDKPlugin.GetChannelId() is { } channel && !string.IsNullOrWhiteSpace(channel) ? channel : GameConfig.ChannelId;
    }

    [ResetState]
    static void Reset() => Inited = false;
}
