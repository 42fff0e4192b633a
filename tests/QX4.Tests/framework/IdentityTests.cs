/*
 * Checks how a build identifies itself: its channel, its server region, its version number and the
 * fast text helpers of ChannelId. GameConfig is static and is filled from preferences, the Android
 * manifest and built-in defaults, so the constructor resets the engine before each case. The
 * channel test relies on the precedence among those sources.
 */
using Zarn;
using Zarn.GameFramework;
using Utils = Zarn.GameFramework.Utils;

namespace QX4.Tests;

public class IdentityTests
{
    public IdentityTests() => Engine.Reset();

    [Fact]
    public void ABuildKnowsWhoItIs()
    {
        Assert.Equal(("qx4", "official", ServerRegion.Global), (GameConfig.GameSymbol, GameConfig.ChannelId, GameConfig.Region));
        // False means that no other source named a channel, so the default "official" stays.
        Assert.False(GameConfig.SetupChannelId());
        Assert.Equal("QX4", About.Builder);
    }

    [Fact]
    public void AnotherChannelComesFromThePreferencesOrTheManifest()
    {
        Host.System = HostSystem.Android;
        Settings.Set("android.metaData.Zarn.Channel", "huawei");
        Assert.True(GameConfig.SetupChannelId());
        Assert.True(GameConfig.IsChannel("HUAWEI"));

        // A stored preference goes before the manifest, even when it is empty: the channel becomes
        // "" although the manifest still says huawei.
        ZarnPrefs.SetString(GameConfig.ChannelIdKey, "");
        Assert.True(GameConfig.SetupChannelId());
        Assert.Equal("", GameConfig.ChannelId);
    }

    /// <summary>
    /// The name must match in case, and a list of names is refused, but the number of a region is
    /// accepted. Whatever cannot be read gives None.
    /// </summary>
    [Theory]
    [InlineData("China", ServerRegion.China)]
    [InlineData("china", ServerRegion.None)]
    [InlineData("Global,China", ServerRegion.None)]
    [InlineData("1", ServerRegion.China)]
    [InlineData(null, ServerRegion.None)]
    public void ARegionIsReadByItsExactName(string? text, ServerRegion region)
    {
        GameConfig.ServerRegionValue = text;
        Assert.Equal(region, GameConfig.ServerRegion);
    }

    /// <summary>
    /// The result has exactly three parts: missing or unreadable ones become 0, and a fourth is
    /// ignored. VersionNumber is compared here through its conversion to string.
    /// </summary>
    [Theory]
    [InlineData("1.2", "1.2.0")]
    [InlineData("1.a.3", "1.0.3")]
    [InlineData("2.3.4.5", "2.3.4")]
    [InlineData("", "0.0.0")]
    public void AVersionIsReadFromAnyText(string text, string expected) => Assert.Equal(expected, new VersionNumber(text));

    [Fact]
    public void VersionsAreComparedByTheirNumbers()
    {
        Assert.True(Utils.BeforeVersion("1.9.0", "1.10.0"));
        Assert.True(Utils.AfterVersion("1.2.10", "1.2.9"));
        // The last part may be a timestamp far beyond the int range, so parts must be compared in
        // a wider way than as ints.
        Assert.True(Utils.AfterVersion("1.0.20240105123000", "1.0.9"));
        // Versions with different numbers of parts are not padded; comparing them throws.
        Assert.Throws<ArgumentException>(() => Utils.VersionCompare("1.2.3", "1.2"));
    }

    [Fact]
    public void ChannelsHaveTexts()
    {
        Assert.Equal(("GooglePlay", "GooglePlay_Zarn_New"), (ChannelId.GooglePlay_Zarn_New.ToDisplayFast(), ChannelId.GooglePlay_Zarn_New.ToStringFast()));
        Assert.False(ChannelIdExtensions.TryParse("Official", out _));
        // 30 is the number of channels and lies just outside the defined values. Without a
        // fallback text the same call throws.
        Assert.Equal("x", ((ChannelId)30).ToStringFast("x"));
        Assert.Equal("states", Assert.Throws<ArgumentOutOfRangeException>(() => ((ChannelId)30).ToStringFast()).ParamName);
        Assert.Equal(30, ChannelIdExtensions.GetLengthFast());
    }
}
