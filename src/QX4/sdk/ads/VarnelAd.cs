using Zarn.GameFramework;
using Zarn.Varnel;

namespace Zarn;

/// <summary>Rewarded videos of the channel's SDK. The game server grants their reward.</summary>
public sealed class VarnelAd : ZarnAds
{
    public const int MaxVideoAdRewardCount = 10;

    public VarnelAd(Action? rewardVideoAvailabilityChange, Action? rewardedVideoRewarded, Action? rewardedVideoClosed, string userId)
        : base(rewardVideoAvailabilityChange, rewardedVideoRewarded, rewardedVideoClosed)
    {
        UserId = userId;
        VarnelBindingHelper.CallbackAction += OnCallback;
    }

    public static bool IsVarnelAvailable => Host.IsEditor || GameConfig.ChannelId is "oppo" or "huawei" or "honor" or "mi" or "harmony";

    public override void Init(string userId) { }

    public override void LoadRewardVideo(string userId, bool needShow) => VarnelAndroidBinding.LoadRewardVideoAd(null);

    /// <summary>Plays a video. In the editor the reward comes immediately.</summary>
    public override void PlayRewardVideo(string userId)
    {
        if (Host.IsEditor) VideoAdRewardCallback("oppo");
        else VarnelAndroidBinding.ShowRewardVideoAd(null);
    }

    public override void SetUserId(string userId) => VarnelAndroidBinding.SetAdUserId(new() { ["userId"] = userId });

    public override void OnApplicationPause(bool isPaused) { }

    public override bool IsRewardVideoAvailable() => VarnelAndroidBinding.IsRewardVideoAdLoaded(null);

    /// <summary>Stops listening to the channel's SDK.</summary>
    public void Release() => VarnelBindingHelper.CallbackAction -= OnCallback;

    void OnCallback(VarnelBindingHelper.CallbackData data)
    {
        if (data.Params is not [var adChannel, ..]) return;
        if (data.Action == "VideoAdLoaded") VideoAdLoadedCallback(adChannel);
        else if (data.Action == "VideoAdReward") VideoAdRewardCallback(adChannel);
    }

    void VideoAdLoadedCallback(string adChannel)
    {
        Log.Info($"VideoAdLoadedCallback : {adChannel}");
        RewardVideoAvailabilityChange?.Invoke();
    }

    static void VideoAdRewardCallback(string adChannel)
    {
        Client.Request("ReceiveVideoAdReward", adChannel).Forget();
        VarnelAndroidBinding.LoadRewardVideoAd(null);
    }
}
