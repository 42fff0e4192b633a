/*
 * Answers questions about the build by comparing the channel id, platform or server region in
 * GameConfig with fixed values. Nothing is cached, so an answer reflects the configuration at the
 * time of the call and can change once the channel has been set up.
 */
using Zarn.GameFramework;

namespace Zarn;

/// <summary>What the build's channel, store and region mean for the game.</summary>
public static class GameConfigExtensions
{
    /// <summary>
    /// The comparison is exact and respects case, so "googleplay_admob" would not match.
    /// </summary>
    public static bool IsAdmobChannel() => GameConfig.ChannelId == "GooglePlay_Admob";

    [PublicApi]
    public static bool IsYYBChannel() => GameConfig.ChannelId == "yyb";

    [PublicApi]
    public static bool IsMiChannel() => GameConfig.ChannelId == "mi";

    [PublicApi]
    public static bool IsMiGlobalChannel() => GameConfig.ChannelId == "mi_overseas";

    [PublicApi]
    public static bool IsVivoChannel() => GameConfig.ChannelId == "vivo";

    [PublicApi]
    public static bool IsOppoChannel() => GameConfig.ChannelId == "oppo";

    public static bool IsRustoreChannel() => GameConfig.ChannelId == "rustore";

    [PublicApi]
    public static bool IsAppStoreChina() => GameConfig.ChannelId == "AppStore_Zarn_China";

    [PublicApi]
    public static bool IsAppStoreGlobal() => GameConfig.ChannelId == "AppStore_Zarn_Global";

    /// <summary>True for a development channel.</summary>
    [PublicApi]
    public static bool IsLocalChannel() => GameConfig.ChannelId.StartsWith("Local_", StringComparison.Ordinal);

    /// <summary>
    /// Leaves the matching to GameConfig.IsChannel, while the methods above compare the id
    /// themselves.
    /// </summary>
    public static bool IsDouyinChannel() => GameConfig.IsChannel("douyin");

    [PublicApi]
    public static bool IsDownjoyChannel() => GameConfig.IsChannel("downjoy");

    [PublicApi]
    public static bool IsHarmonyChannel() => GameConfig.IsChannel("harmony");

    [PublicApi]
    public static bool IsOfficial() => GameConfig.Platform == Platform.Official;

    public static bool IsGooglePlatform() => GameConfig.Platform == Platform.GooglePlay;

    /// <summary>
    /// Despite its name it tests the platform, so the channel id plays no part.
    /// </summary>
    public static bool IsAppleChannel() => GameConfig.Platform == Platform.AppStore;

    [PublicApi]
    public static bool IsChinaVersion() => GameConfig.Platform is Platform.Official or Platform.China;

    /// <summary>
    /// Goes by the server region, while IsChinaVersion goes by the platform, so the two are not
    /// interchangeable.
    /// </summary>
    public static bool IsChinaRegion() => GameConfig.ServerRegion == ServerRegion.China;
}
