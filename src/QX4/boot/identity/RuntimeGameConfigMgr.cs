using Zarn.GameFramework;

namespace Zarn;

/// <summary>Completes the build's identity at start-up with its channel and store.</summary>
public static class RuntimeGameConfigMgr
{
    /// <summary>The setting that names the Google Play package of the game's second edition.</summary>
    const string SecondEditionSetting = "app.secondEditionId";

    static readonly Dictionary<string, string> identifierChannelMap = new()
    {
        ["com.zarnapps.qx4.x"] = "official",
        ["com.zarnapps.qx4.google"] = "GooglePlay_Zarn",
        ["com.zarnapps.qx4.x.admob"] = "GooglePlay_Admob",
        ["com.zarnapps.qx4.x.UC"] = "uc",
        ["com.zarnapps.qx4.x.huawei"] = "huawei",
        ["com.zarnapps.qx4.x.honor"] = "honor",
        ["com.zarnapps.qx4.g.baidu"] = "baidu",
        ["com.zarnapps.qx4.x.baidu"] = "baidu",
        ["com.zarnapps.qx4.x.mi"] = "mi",
        ["com.zarnapps.qx4.x.nearme.gamecenter"] = "oppo",
        ["com.zarnapps.qx4.x.mz"] = "meizu",
        ["com.zarnapps.qx4.x.qihu"] = "qihoo",
        ["com.zarnapps.qx4.x.am"] = "amigo",
        ["com.zarnapps.qx4.x.downjoy"] = "downjoy",
        ["com.zarnapps.qx4.x.vivo"] = "vivo",
        ["com.tencent.tmgp.qx4"] = "yyb",
        ["com.zarnapps.qx4.x.lenovo"] = "lenovo",
        ["com.zarnapps.qx4.x.douyin"] = "Douyin",
        ["com.zarnapps.qx4.hm.huawei"] = "harmony",
        ["com.zarnapps.qx4.x.ru"] = "rustore",
    };

    public static void UpdateGameConfig()
    {
        SetUpChannelId();
        SetUpPlatformAndRegion();
    }

    static void SetUpChannelId()
    {
        if (GameConfig.SetupChannelId()) return;
        if (identifierChannelMap.TryGetValue(Host.AppId, out var channel))
            GameConfig.ChannelId = channel;
        else if (Host.AppId == Settings.Text(SecondEditionSetting))
            GameConfig.ChannelId = "GooglePlay_Zarn";
        else
            Log.Error($"_identifierChannelMap not Contain {Host.AppId}");
    }

    static void SetUpPlatformAndRegion() => GameConfig.Platform = PlatformOf(GameConfig.ChannelId) ?? GameConfig.Platform;

    /// <summary>The platform that a channel id stands for; null for a development channel, which says nothing about the store.</summary>
    static Platform? PlatformOf(string channelId)
    {
        if (channelId.StartsWith("Amazon_", StringComparison.Ordinal)) return Platform.Amazon;
        if (channelId.StartsWith("AppStore_", StringComparison.Ordinal)) return Platform.AppStore;
        if (channelId.StartsWith("GooglePlay_", StringComparison.Ordinal)) return Platform.GooglePlay;
        if (channelId.StartsWith("Local_", StringComparison.Ordinal)) return null;
        return channelId.ToLowerInvariant() switch
        {
            "official" or "douyin" => Platform.Official,
            "samsung" or "rustore" => Platform.Overseas,
            _ => Platform.China,
        };
    }
}
