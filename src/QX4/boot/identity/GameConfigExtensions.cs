using Zarn.GameFramework;

namespace Zarn;

/// <summary>What the build's channel, store and region mean for the game.</summary>
public static class GameConfigExtensions
{
    public static bool IsAdmobChannel() => GameConfig.ChannelId == "GooglePlay_Admob";

    public static bool IsYYBChannel() => GameConfig.ChannelId == "yyb";

    public static bool IsMiChannel() => GameConfig.ChannelId == "mi";

    public static bool IsMiGlobalChannel() => GameConfig.ChannelId == "mi_overseas";

    public static bool IsVivoChannel() => GameConfig.ChannelId == "vivo";

    public static bool IsOppoChannel() => GameConfig.ChannelId == "oppo";

    public static bool IsRustoreChannel() => GameConfig.ChannelId == "rustore";

    public static bool IsAppStoreChina() => GameConfig.ChannelId == "AppStore_Zarn_China";

    public static bool IsAppStoreGlobal() => GameConfig.ChannelId == "AppStore_Zarn_Global";

    /// <summary>True for a development channel.</summary>
    public static bool IsLocalChannel() => GameConfig.ChannelId.StartsWith("Local_", StringComparison.Ordinal);

    public static bool IsDouyinChannel() => GameConfig.IsChannel("douyin");

    public static bool IsDownjoyChannel() => GameConfig.IsChannel("downjoy");

    public static bool IsHarmonyChannel() => GameConfig.IsChannel("harmony");

    public static bool IsOfficial() => GameConfig.Platform == Platform.Official;

    public static bool IsGooglePlatform() => GameConfig.Platform == Platform.GooglePlay;

    public static bool IsAppleChannel() => GameConfig.Platform == Platform.AppStore;

    public static bool IsChinaVersion() => GameConfig.Platform is Platform.Official or Platform.China;

    public static bool IsChinaRegion() => GameConfig.ServerRegion == ServerRegion.China;
}
