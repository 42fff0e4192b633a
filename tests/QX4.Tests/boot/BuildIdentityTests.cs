/*
 * Checks how a build recognises its channel and store and whether a launch is its first. Both are
 * worked out from stored preferences, and the channel also from the app id. The engine is reset
 * before each case, so that each starts without values left by another.
 */
using Zarn;
using Zarn.GameFramework;

namespace QX4.Tests;

public sealed class BuildIdentityTests
{
    public BuildIdentityTests() => Engine.Reset();

    /// <summary>
    /// A stored preference wins over the package name, and an unknown package counts as official.
    /// Case matters for the store: the lower-case spelling keeps its channel but lands on
    /// Platform.China.
    /// </summary>
    [Theory]
    [InlineData("com.zarnapps.qx4.x", null, "official", Platform.Official)]
    [InlineData("com.zarnapps.qx4.x.douyin", null, "Douyin", Platform.Official)]
    [InlineData("com.zarnapps.qx4.x.ru", null, "rustore", Platform.Overseas)]
    [InlineData("com.zarnapps.qx4.hm.huawei", null, "harmony", Platform.China)]
    [InlineData("com.zarnapps.qx4.x", "GooglePlay_Admob", "GooglePlay_Admob", Platform.GooglePlay)]
    [InlineData("com.zarnapps.qx4.x", "googleplay_admob", "googleplay_admob", Platform.China)]
    [InlineData("com.zarnapps.qx4.x", "Local_Office", "Local_Office", Platform.Official)]
    [InlineData("some.other.app", null, "official", Platform.Official)]
    public void ChannelAndStoreFollowFromThePackageOrThePreference(string app, string? preference, string channel, Platform platform)
    {
        Host.AppId = app;
        if (preference != null) ZarnPrefs.SetString(GameConfig.ChannelIdKey, preference);
        RuntimeGameConfigMgr.UpdateGameConfig();
        Assert.Equal((channel, platform), (GameConfig.ChannelId, GameConfig.Platform));
    }

    [Fact]
    public void OnlyABuildsFirstStartCountsAsFirst()
    {
        Assert.Equal((true, null), Start());
        // The first start has stored its version, so the second finds it and no longer counts as
        // first.
        Assert.Equal((false, "1.0.0"), Start());

        Preferences.SetString("About", "0.9.12(another build)");
        Assert.Equal((true, "0.9.1"), Start());

        // Text without a version still counts as another build, but yields no old version.
        Preferences.SetString("About", "?");
        Assert.Equal((true, null), Start());
    }

    static (bool IsFirst, string? OldVersion) Start()
    {
        var settings = new WorldObject("AppSettings").AddComponent<AppSettings>();
        var found = (AppSettings.IsFirstLaunchApp, AppSettings.OldVersion);
        // Removes the component so that the next call goes through startup again, as a new launch
        // would.
        Engine.DestroyNow(settings.WorldObject);
        return found;
    }
}
