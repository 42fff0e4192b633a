namespace Zarn;

/// <summary>The functions of the ironSource SDK that the game uses. All events are raised on the main thread.</summary>
public interface IIronSourceSdk
{
    event Action InitSucceeded;

    event Action<string?> InitFailed;

    event Action VideoOpened;

    event Action VideoClosed;

    event Action VideoAvailable;

    event Action VideoUnavailable;

    event Action<string?> VideoShowFailed;

    event Action VideoRewarded;

    event Action VideoClicked;

    bool IsVideoAvailable { get; }

    /// <summary>Reports rewards to the game, not only to the network's server.</summary>
    void UseClientSideCallbacks(bool use);

    void SetUserId(string userId);

    void SetDynamicUserId(string userId);

    /// <summary>Initialises the SDK for rewarded videos only.</summary>
    void Init(string appKey, string userId);

    void ShowVideo();

    void OnApplicationPause(bool isPaused);
}
