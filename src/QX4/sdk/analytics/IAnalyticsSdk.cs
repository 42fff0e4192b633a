namespace GA;

/// <summary>What the game uses of the analytics SDK.</summary>
public interface IAnalyticsSdk
{
    /// <summary>Chooses what the SDK may collect about the device.</summary>
    void Configure(AnalyticsConfig config);

    void DisableVerboseLog();

    void EnableBackgroundTracking();

    void Init(string appId, string channelId);

    void Start();

    void SendEvent(string name, IReadOnlyDictionary<string, object?> parameters);

    /// <summary>Updates a numbered property of the player's profile.</summary>
    void UpdateProfile(int property, int value);
}
