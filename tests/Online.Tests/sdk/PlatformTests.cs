/*
 * Exercises the bindings to ads, analytics, recording, sharing, dialogs and push, first with no
 * phone attached and then with a simulated one. Without PlugInPhone the calls take their desktop
 * path; with it they reach the phone, which records them in Calls. Results that come back later
 * need an engine step or Until before they are checked.
 */
using GA;
using Phones;
using Zarn;
using Zarn.GameFramework;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

/// <summary>What the game asks of the system, on a desktop and on a phone.</summary>
public sealed class PlatformTests : WebFixture
{
    [Fact]
    public void WithoutAnyProviderEveryCallIsHarmless()
    {
        // Starts before the first call, so that an error logged by any of the calls below fails
        // the test at its end.
        using var log = new LogCapture();
        var ads = AdManager.Inst;
        new WorldObject("Start").AddComponent<SDKInit>();
        // Lets SDKInit run before the Tapjoy component is looked up.
        Engine.Step();
        ads.RequestRewardVideoAd();
        ads.PlayRewardVideo();
        var wall = WorldObject.FindComponent<TapjoyAd>()!;
        wall.RequestAd();
        wall.PlayAd();
        Assert.Equal((false, false), (ads.IsRewardVideoAdAvailable(), wall.IsAdAvailable()));

        GameAnalysis.OnCustomEventWithKey("Flight", "mode", 1, needAppendExtraParams: true);
        GameAnalysis.SetLevel(5);
        ScreenRecordMgr.StartRecord();
        ScreenRecordMgr.StopRecord();
        Assert.Equal((false, false), (ScreenRecordMgr.ScreenRecordSupport, ScreenRecordMgr.IsRecording));

        MonitorSDKPlugin.Pay(6);
        VivoGameCenterPrivilege.OpenGameCenter();
        Assert.Equal((false, "", null), (VivoGameCenterPrivilege.FromGameCenter, HumeSDKPlugin.GetChannelId(), OceanEnginePlugin.Call("Login")));
        // Without a phone these calls are already complete with an error code. CodeOf would give
        // null if they were still waiting for an answer.
        Assert.Equal((-399946, -399867), (CodeOf(RuStorePushClient.GetToken()), CodeOf(RuStoreReview.RequestReview())));
        Android.OpenSettings();
        Assert.Equal(("en", "US", 7), (Android.GetLanguage(), Android.GetCountry(), AndroidPrefs.GetInt("a", 7)));
        log.AssertNoErrors();
    }

    [Fact]
    public void ADesktopCopiesWhatItCannotShare()
    {
        StartScripts();
        var texture = new Texture2D(2, 2);
        ShareBinding.ShareImgTo(texture);
        // The desktop leaves the path of the written PNG in the clipboard, which is how the test
        // finds the file.
        var path = Input.Clipboard;
        Assert.Equal((texture.EncodePng().Length, Host.DataFolder), ((int)new FileInfo(path).Length, Path.GetDirectoryName(path)));
        File.Delete(path);
        ShareBinding.ShareImgTo(texture);
        // Sharing the same picture again does not bring the deleted file back under its old path.
        Assert.False(File.Exists(path));
        ShareBinding.ShareTextTo("Come and fly", "https://example.org");
        // Only the text is copied; the address is left out.
        Assert.Equal("Come and fly", Input.Clipboard);
    }

    /// <summary>
    /// Yes is reported as -1 and No as -2, and the desktop and the phone have to agree on it.
    /// </summary>
    [Theory]
    [InlineData(false, true, -1)]
    [InlineData(false, false, -2)]
    [InlineData(true, true, -1)]
    [InlineData(true, false, -2)]
    public void ADialogReportsItsButtonOnTheMainThread(bool onPhone, bool yes, int button)
    {
        if (onPhone) PlugInPhone();
        // Agrees only if the title and the label of the No button arrive unchanged, so a mix-up of
        // the arguments turns the rows that expect -1 into failures.
        Host.Dialog = request => Task.FromResult(request is { Title: "Title", No: "No" } && yes);
        int? reported = null;
        // An answer on another thread is recorded as 0, which matches no row.
        Android.ShowDialog("Title", "Text", "Yes", "No", cancelable: true, answer => reported = MainThread.IsCurrent ? answer : 0);
        Until(() => reported != null);
        Assert.Equal(button, reported);
    }

    [Fact]
    public void AChannelsPluginsGetTheirArgumentsAsTheyAre()
    {
        var phone = PlugInPhone();
        MonitorSDKPlugin.Init("id", "QX4", "huawei", debug: false);
        var push = RuStorePushClient.SubscribeToTopic("news");
        Engine.Step();
        ShareBinding.ShareTextTo("Come", "url");
        Assert.Equal(0, CodeOf(push));
        Assert.Equal("Home", Android.GetWifiSSID());
        // The filter drops what the phone records besides these plugins, and the order of the
        // calls is checked too. The last argument of shareTextTo is empty, since the address is
        // not handed over.
        Assert.Equal(
            ["MonitorSDKPlugin.init(id, QX4, huawei, False)", "MonitorSDKPlugin.appActive()", "VarnelRuStorePushClient.subscribeToTopic(1, news)", "com.zarnapps.share.Utils.shareTextTo(Phones.JavaObject, Come, )"],
            phone.Calls.Where(call => call.StartsWith("MonitorSDK") || call.Contains("Topic") || call.Contains("share")));
    }

    [Fact]
    public void AStartFromVivosGameCentreCountsForTheDay()
    {
        PlugInPhone(new Channel("vivo", new() { ["VivoUser"] = ["login"] }));
        // This first read happens while the phone is still there. The second one, after the switch
        // to a desktop without Java, can only be answered from what was remembered.
        Assert.True(VivoGameCenterPrivilege.FromGameCenter);
        (Host.System, Host.Java) = (HostSystem.Linux, null);
        Assert.True(VivoGameCenterPrivilege.FromGameCenter);
    }

    static int? CodeOf(Task<VarnelResult> call) => call.IsCompleted ? call.Result.Code : null;

    SimulatedPhone PlugInPhone(Channel? channel = null)
    {
        var phone = new SimulatedPhone(Accounts, channel ?? Channel.Huawei);
        phone.PlugIn();
        return phone;
    }
}
