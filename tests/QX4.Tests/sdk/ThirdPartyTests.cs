using GA;
using Phones;
using Zarn;
using Zarn.GameFramework;

namespace QX4.Tests.Sdk;

/// <summary>The glue to SDKs that only some builds contain, against fakes that record what they are told.</summary>
public sealed class ThirdPartyTests
{
    readonly List<string> told = [];

    public ThirdPartyTests()
    {
        Engine.Reset();
        Identifys.SetUserToken(null, "7");
    }

    [Fact]
    public void PangleLoadsTheNextVideoWhenOneIsClosed()
    {
        var pangle = new Pangle(told);
        AdNetworks.Pangle = pangle;
        Host.System = HostSystem.Android;
        foreach (var name in (string[])["AppId", "AppName", "MediaId"]) Settings.Set($"android.metaData.Pangolin_{name}", $"Pangolin_{name}");
        var ads = StartAds();
        ads.PlayRewardVideo(); // nothing is loaded: it plays when it has come
        Assert.False(ads.IsRewardVideoAdAvailable());
        pangle.Arrive();
        Assert.Equal("start AppId AppName official, changed, load MediaId 7:official, changed, show", Told);

        told.Clear();
        pangle.Close();
        Assert.Equal("changed, changed, load MediaId 7:official", Told);
        pangle.Arrive();
        Assert.True(ads.IsRewardVideoAdAvailable());
    }

    [Fact]
    public void IronSourceReachesAListenerThatTheScriptsSetLater()
    {
        var network = new IronSource(told);
        AdNetworks.IronSource = network;
        GameConfig.Platform = Platform.AppStore;
        Settings.Set("ads.ironSourceKey", "key");
        var ads = StartAds();
        network.Succeed();
        AppState.Update(focused: true, paused: true);
        ads.PlayRewardVideo();
        Assert.Equal("client callbacks, user 7:official, dynamic 7:official, init key 7:official, user 7:official, dynamic 7:official, changed, paused True, show", Told);

        ads.RewardVideoAdAvailabilityChange = null;
        AdManager.Destroy(); // as with the scene of the hangar
        Engine.Step();
        StartAds();
        told.Clear();
        network.Succeed();
        Assert.Equal("changed", Told);
    }

    [Fact]
    public void TheOfferWallOpensOnlyWithContent()
    {
        var tapjoy = new Tapjoy(told);
        AdNetworks.Tapjoy = tapjoy;
        StartAds();
        Engine.Step();
        var wall = WorldObject.FindComponent<TapjoyAd>()!;
        wall.PlayAd();
        tapjoy.Succeed();
        wall.PlayAd();
        Assert.False(wall.IsAdAvailable());
        tapjoy.IsContentReady = true;
        wall.PlayAd();
        Assert.Equal("attach, connect , user 7:Global, place PointWall, request, user 7:Global, show", Told);
    }

    [Fact]
    public void EventsAreSentOnceAnalyticsHasStarted()
    {
        GameAnalysis.Sdk = new Analytics(told);
        GameAnalysis.AppId = "app";
        LunoEnvManager.Inst.Env.Run("GameAnalysis = { Init = function(_, id) channel = id end } package.loaded['GameAnalysis.GameAnalysis'] = GameAnalysis");
        GameAnalysis.OnEvent("Early", null, needAppendExtraParams: false);
        GameAnalysis.SetLevel(3);
        GameAnalysis.Init("a'\n\\b");
        GameAnalysis.Init("again");
        GameAnalysis.SetLevel(3);
        GameAnalysis.SetLevel(4);
        GameAnalysis.OnEvent("Flight", new() { ["金币区间"] = "old" }, needAppendExtraParams: true);
        Assert.Equal("init app a'\n\\b, level 4, Flight 等级区间=0-5 金币区间=0-1000 钻石区间=0-1000", Told);
        Assert.Equal("a'\n\\b", LunoEnvManager.Inst.Env.Get<string>("channel"));
    }

    [Theory]
    [InlineData(0, 5, "0-5")]
    [InlineData(5, 5, "6-10")]
    [InlineData(1000, 1000, "1001-2000")]
    [InlineData(-7, 5, "-5-0")]
    [InlineData(3, 0, "0-0")]
    public void AValueIsReportedAsItsRange(int value, int step, string range) => Assert.Equal(range, GameAnalysis.CalcInterval(value, step));

    [Fact]
    public void ARecordingNeedsTheMicrophoneAndIsSavedWhenItStops()
    {
        var phone = new SimulatedPhone(new(), Channel.Official);
        phone.PlugIn();
        ScreenRecordMgr.Package = new Recorder(told);
        _ = ScreenRecordMgr.InstAC;
        Host.Dialog = _ => Task.FromResult(phone.Permissions.Add("android.permission.RECORD_AUDIO"));
        ScreenRecordMgr.StartRecord();
        for (var i = 0; i < 1000 && !ScreenRecordMgr.IsRecording; i++, Engine.Step()) Thread.Sleep(1);
        ScreenRecordMgr.StartRecord();
        ScreenRecordMgr.StopRecord();
        ScreenRecordMgr.StopRecord();
        Assert.Equal("prepare True, start, stop, save", Told);
    }

    string Told => string.Join(", ", told);

    AdManager StartAds()
    {
        var ads = AdManager.Inst;
        Engine.Step();
        ads.RewardVideoAdAvailabilityChange = () => told.Add("changed");
        return ads;
    }

    sealed class Pangle(List<string> told) : IPangleSdk, IPangleVideo
    {
        Action<IPangleVideo>? loaded;
        Action? closed;

        public bool IsReady => true;

        public void Start(PangleConfig config, Action<bool, string?> started)
        {
            told.Add($"start {config.AppId} {config.AppName} {config.Mediation.Channel}");
            started(true, null);
        }

        public void LoadRewardVideo(PangleSlot slot, Action<IPangleVideo> loaded, Action<string?> failed)
        {
            told.Add($"load {slot.CodeId} {slot.UserId}");
            this.loaded = loaded;
        }

        public void Show(Action rewarded, Action closed)
        {
            told.Add("show");
            this.closed = closed;
        }

        public void Arrive() => loaded!(this);

        public void Close() => closed!();
    }

    sealed class IronSource(List<string> told) : IIronSourceSdk
    {
        public event Action InitSucceeded = () => { };
        public event Action VideoAvailable = () => { };

        public event Action<string?> InitFailed { add { } remove { } }
        public event Action VideoOpened { add { } remove { } }
        public event Action VideoClosed { add { } remove { } }
        public event Action VideoUnavailable { add { } remove { } }
        public event Action<string?> VideoShowFailed { add { } remove { } }
        public event Action VideoRewarded { add { } remove { } }
        public event Action VideoClicked { add { } remove { } }

        public bool IsVideoAvailable => true;

        public void UseClientSideCallbacks(bool use) => told.Add("client callbacks");

        public void SetUserId(string userId) => told.Add($"user {userId}");

        public void SetDynamicUserId(string userId) => told.Add($"dynamic {userId}");

        public void Init(string appKey, string userId) => told.Add($"init {appKey} {userId}");

        public void ShowVideo() => told.Add("show");

        public void OnApplicationPause(bool isPaused) => told.Add($"paused {isPaused}");

        public void Succeed()
        {
            InitSucceeded();
            VideoAvailable();
        }
    }

    sealed class Tapjoy(List<string> told) : ITapjoySdk, ITapjoyPlacement
    {
        public event Action ConnectSucceeded = () => { };

        public event Action ConnectFailed { add { } remove { } }
        public event Action<ITapjoyPlacement> ContentReady { add { } remove { } }
        public event Action<ITapjoyPlacement> ContentDismissed { add { } remove { } }
        public event Action<ITapjoyPlacement, string?> RequestFailed { add { } remove { } }

        public string ObjectName => "Tapjoy";

        public bool IsConnected { get; private set; }

        public string Name => "PointWall";

        public bool IsContentReady { get; set; }

        public void AttachTo(WorldObject host) => told.Add("attach");

        public void UseAndroid() => told.Add("Android");

        public void SetDebug(bool isDebug) { }

        public void Connect(string sdkKey) => told.Add($"connect {sdkKey}");

        public void SetUserId(string userId) => told.Add($"user {userId}");

        public void SetCurrencyMultiplier(float multiplier) { }

        public ITapjoyPlacement CreatePlacement(string name)
        {
            told.Add($"place {name}");
            return this;
        }

        public void RequestContent() => told.Add("request");

        public void ShowContent() => told.Add("show");

        public void Succeed()
        {
            IsConnected = true;
            ConnectSucceeded();
        }
    }

    sealed class Analytics(List<string> told) : IAnalyticsSdk
    {
        public void Configure(AnalyticsConfig config) { }

        public void DisableVerboseLog() { }

        public void EnableBackgroundTracking() { }

        public void Init(string appId, string channelId) => told.Add($"init {appId} {channelId}");

        public void Start() { }

        public void SendEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
            told.Add($"{name} {string.Join(' ', parameters.OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => $"{pair.Key}={pair.Value}"))}");

        public void UpdateProfile(int property, int value) => told.Add($"level {value}");
    }

    sealed class Recorder(List<string> told) : IScreenRecorder
    {
        public bool IsRecording => false;

        public void Prepare(bool useMicrophone, Action<string?> available) => told.Add($"prepare {useMicrophone}");

        public void Start(Action<string?> done) => Do("start", done);

        public void Stop(Action<string?>? done) => Do("stop", done);

        public void Flush() { }

        public void Save(Action<string?, string?> done) => Do("save", error => done("video.mp4", error));

        void Do(string what, Action<string?>? done)
        {
            told.Add(what);
            done?.Invoke(null);
        }
    }
}
