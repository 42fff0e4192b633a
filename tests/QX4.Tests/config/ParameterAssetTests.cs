/*
 * Checks parameter objects that have built-in values and take others from the package, the Lua
 * text of the open days, and the choice of the advertisement file for a build. Engine.Reset clears
 * the channel, region and platform that the last test changes.
 */
using Zarn;
using Zarn.GameFramework;

namespace QX4.Tests;

public class ParameterAssetTests
{
    public ParameterAssetTests() => Engine.Reset();

    [Fact]
    public void AnimationsTakeTheirValuesFromThePackage()
    {
        TestContent.Use(("config/AnimationParams.json", """{ "is": "AnimationParams", "wheelOffsetPosY": -2, "specialWheelOffsetPosYDict": { "0": 9, "301": -3 }, "wheelFoldPosEase": "InSine" }"""));
        var values = CfgDataCollection.GetAnimationCfgData();
        // Plane 0 gets the general offset although the text has an entry "0"; plane 301 uses its
        // own.
        Assert.Equal([-2, -2, -3], new[] { 0, 101, 301 }.Select(values.GetWheelPosOffsetY));
        Assert.Equal((Ease.InSine, 3f), (values.WheelFoldEase, values.ButtonUpCurve.Evaluate(0.5f)));
    }

    /// <summary>
    /// Only the first line break follows the platform; the others are \n, so the expected text has
    /// to mix both.
    /// </summary>
    [Fact]
    public void OpenDaysBecomeALuaTable() =>
        Assert.StartsWith($"\t[\"Data\"] = {{{Environment.NewLine}\t\t[GameMode.NEXO_ACT_MELEE] = {{1,3,5,}},\n\t\t[GameMode.NEXO_ACT_SC] = {{2,4,6,}},\n", new ACTModeOpenTimeData().GetAllLuaStr());

    /// <summary>
    /// The channel goes before the region: an Admob channel takes its file even in China.
    /// </summary>
    [Theory]
    [InlineData("GooglePlay_Admob", "China", "a")]
    [InlineData("official", "China", "c")]
    [InlineData("official", "Global", "g")]
    public void ABuildHasItsOwnAdvertisements(string channel, string region, string key)
    {
        TestContent.Use(((string, string)[])[.. new[] { ("Admob", "a"), ("China", "c"), ("Global", "g") }.Select(file =>
            ($"config/AdParams_{file.Item1}.json", $$"""{ "is": "AdParams", "TapjoyParam": { "_androidKey": "{{file.Item2}}" }, "AdColonyParam": { "_amazonAppId": "z" } }"""))]);
        (GameConfig.ChannelId, GameConfig.ServerRegionValue) = (channel, region);
        var ads = AdParams.GetParams()!;
        // The keys depend on the system and platform at the moment of reading, so the same object
        // answers differently once these are set.
        Assert.Equal(("", ""), (ads.TapjoyParam.SdkKey, ads.AdColonyParam.AppID));

        (Host.System, GameConfig.Platform) = (HostSystem.Android, Platform.Amazon);
        Assert.Equal((key, "z"), (ads.TapjoyParam.SdkKey, ads.AdColonyParam.AppID));
    }
}
