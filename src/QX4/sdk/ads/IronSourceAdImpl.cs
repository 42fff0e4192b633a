namespace Zarn;

/// <summary>Rewarded videos from ironSource. The SDK loads them automatically.</summary>
public sealed class IronSourceAdImpl : ZarnAds
{
    readonly IIronSourceSdk sdk;
    readonly string appKey;

    public IronSourceAdImpl(IIronSourceSdk sdk, string appKey, string userId, Action? rewardVideoAvailabilityChange, Action? rewardedVideoRewarded, Action? rewardedVideoClosed)
        : base(rewardVideoAvailabilityChange, rewardedVideoRewarded, rewardedVideoClosed)
    {
        this.sdk = sdk;
        this.appKey = appKey;
        Inst = this;
        if (!Inited) Init(userId);
    }

    /// <summary>True once the SDK was initialised, which happens once per process.</summary>
    public static bool Inited { get; private set; }

    public static IronSourceAdImpl? Inst { get; private set; }

    public override void Init(string userId)
    {
        if (appKey == "") return;

        // The network outlives this object: its events go to the latest one.
        sdk.VideoOpened += () => Log.Info("IronSource: the video was opened.");
        sdk.VideoClosed += () => Inst?.RewardedVideoClosed?.Invoke();
        sdk.VideoAvailable += () => Inst?.RewardVideoAvailabilityChange?.Invoke();
        sdk.VideoUnavailable += () => Inst?.RewardVideoAvailabilityChange?.Invoke();
        sdk.VideoShowFailed += message => Log.Warning($"IronSource: the video was not shown: {message}");
        sdk.VideoRewarded += () => Inst?.RewardedVideoRewarded?.Invoke();
        sdk.VideoClicked += () => Log.Info("IronSource: the video was clicked.");
        sdk.UseClientSideCallbacks(true);
        Log.Info("IronSource: starting.");
        SetUserId(userId);
        sdk.InitSucceeded += () => Inited = true;
        sdk.InitFailed += message => Log.Error($"IronSource did not start: {message}");
        sdk.Init(appKey, UserId);
    }

    /// <summary>Does nothing, because the SDK loads videos automatically.</summary>
    public override void LoadRewardVideo(string userId, bool needShow) { }

    public override void PlayRewardVideo(string userId)
    {
        if (sdk.IsVideoAvailable) sdk.ShowVideo();
        else Log.Info("IronSource: no video is available.");
    }

    public override void SetUserId(string userId)
    {
        UserId = userId;
        sdk.SetUserId(userId);
        sdk.SetDynamicUserId(userId);
    }

    public override void OnApplicationPause(bool isPaused)
    {
        if (Inited) sdk.OnApplicationPause(isPaused);
    }

    public override bool IsRewardVideoAvailable() => sdk.IsVideoAvailable;

    [ResetState]
    static void Reset() => (Inited, Inst) = (false, null);
}
