namespace GA;

/// <summary>The functions of the analytics SDK that the game uses.</summary>
public interface IAnalyticsSdk
{
    /// <summary>Sets which device data the SDK may collect.</summary>
    void Configure(AnalyticsConfig config);

    void DisableVerboseLog();

    void EnableBackgroundTracking();

    void Init(string appId, string channelId);

    void Start();

    void SendEvent(string name, IReadOnlyDictionary<string, object?> parameters);

    /// <summary>Updates a numbered property of the player's profile.</summary>
    void UpdateProfile(int property, int value);
}
