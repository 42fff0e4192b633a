using Zarn.GameFramework;

namespace Zarn;

/// <summary>Rewarded videos from Pangle. When one is closed, the next one is loaded.</summary>
public sealed class ZarnPangolinAdImpl : ZarnAds
{
    readonly IPangleSdk sdk;
    readonly PangolinSetting setting;
    IPangleVideo? current;

    public ZarnPangolinAdImpl(IPangleSdk sdk, PangolinSetting setting, string userId, Action? rewardVideoAvailabilityChange, Action? rewardedVideoRewarded, Action? rewardedVideoClosed)
        : base(rewardVideoAvailabilityChange, rewardedVideoRewarded, rewardedVideoClosed)
    {
        this.sdk = sdk;
        this.setting = setting;
        Inst = this;
        if (!Inited) Init(userId);
    }

    /// <summary>True once the SDK was initialised, which happens once per process.</summary>
    public static bool Inited { get; private set; }

    public static ZarnPangolinAdImpl? Inst { get; private set; }

    public override void Init(string userId)
    {
        if (setting.MediaId == "" || setting.AppName == "" || setting.AppId == "")
        {
            Log.Error("MediaId -> AppName -> AppId 为空");
            return;
        }

        SetUserId(userId);
        sdk.Start(new PangleConfig(setting.AppId, setting.AppName, new PangleMediation(GameConfig.ChannelId)), SdkInitCallback);
    }

    public override void LoadRewardVideo(string userId, bool needShow)
    {
        DisposeCurRewardVideo();
        SetUserId(userId);
        sdk.LoadRewardVideo(new PangleSlot(setting.MediaId, UserId), Loaded, message => Log.Error($"RewardVideoAdListener OnRewardError:{message}"));

        void Loaded(IPangleVideo video)
        {
            current = video;
            RewardVideoAvailabilityChange?.Invoke();
            if (needShow) PlayRewardVideo(UserId);
        }
    }

    public override void PlayRewardVideo(string userId)
    {
        if (current == null)
        {
            Log.Error("PangolinAdImpl 请先加载广告");
            LoadRewardVideo(userId, needShow: true);
            return;
        }

        current.Show(() => RewardedVideoRewarded?.Invoke(), () =>
        {
            RewardedVideoClosed?.Invoke();
            DisposeCurRewardVideo();
            LoadRewardVideo(userId, needShow: false);
        });
    }

    public override void SetUserId(string userId) => UserId = userId;

    public override void OnApplicationPause(bool isPaused) { }

    public override bool IsRewardVideoAvailable() => current != null;

    void SdkInitCallback(bool success, string? message)
    {
        Log.Info($"PangolinAdImpl sdk初始化结束：success: {success}, message: {message}");
        Log.Info($"PangolinAdImpl sdk是否初始化成功, IsSdkReady: {sdk.IsReady}");
        if (success && sdk.IsReady) Inited = true;
    }

    void DisposeCurRewardVideo()
    {
        current = null;
        RewardVideoAvailabilityChange?.Invoke();
    }

    [ResetState]
    static void Reset() => (Inited, Inst) = (false, null);
}
