namespace Zarn;

/// <summary>The functions of the Tapjoy SDK that the game uses. All events are raised on the main thread.</summary>
public interface ITapjoySdk
{
    event Action ConnectSucceeded;

    event Action ConnectFailed;

    event Action<ITapjoyPlacement> ContentReady;

    event Action<ITapjoyPlacement> ContentDismissed;

    event Action<ITapjoyPlacement, string?> RequestFailed;

    /// <summary>The name of the scene object that carries the SDK's component.</summary>
    string ObjectName { get; }

    bool IsConnected { get; }

    /// <summary>Adds the SDK's component, unless the object has it.</summary>
    void AttachTo(WorldObject host);

    void UseAndroid();

    void SetDebug(bool isDebug);

    void Connect(string sdkKey);

    void SetUserId(string userId);

    void SetCurrencyMultiplier(float multiplier);

    ITapjoyPlacement CreatePlacement(string name);
}
