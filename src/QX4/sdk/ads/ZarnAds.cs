namespace Zarn;

/// <summary>Base of providers of rewarded videos.</summary>
public abstract class ZarnAds(Action? rewardVideoAvailabilityChange, Action? rewardedVideoRewarded, Action? rewardedVideoClosed)
{
    public Action? RewardVideoAvailabilityChange = rewardVideoAvailabilityChange;
    public Action? RewardedVideoRewarded = rewardedVideoRewarded;
    public Action? RewardedVideoClosed = rewardedVideoClosed;
    public string UserId = "";

    /// <param name="needShow">True plays the video as soon as it is loaded.</param>
    public abstract void LoadRewardVideo(string userId, bool needShow);

    public abstract void PlayRewardVideo(string userId);

    public abstract void Init(string userId);

    public abstract void SetUserId(string userId);

    public abstract void OnApplicationPause(bool isPaused);

    public abstract bool IsRewardVideoAvailable();
}
