namespace Zarn;

/// <summary>The Tapjoy offer wall. It stays unavailable in builds without that SDK.</summary>
public sealed class TapjoyAd : PointWallAd
{
    ITapjoySdk? sdk;
    ITapjoyPlacement? placement;
    TapjoyParam param = new();

    /// <summary>Why nothing can be shown; null when it can.</summary>
    string? Obstacle => sdk is not { IsConnected: true } ? "not connected"
        : placement == null ? "placement is null"
        : placement.IsContentReady ? null
        : "placement is not ready";

    public override bool IsAdAvailable() => Obstacle == null;

    public override void RequestAd()
    {
        if (sdk is { IsConnected: true }) placement?.RequestContent();
    }

    public override void PlayAd()
    {
        if (Obstacle is { } obstacle)
        {
            if (Host.IsDevelopmentBuild) Log.Error(obstacle);
            return;
        }

        Identify();
        placement!.ShowContent();
    }

    protected override void OnCreated()
    {
        Engine.Keep(WorldObject);
        if (AdNetworks.Tapjoy is not { } tapjoy) return;
        sdk = tapjoy;
        sdk.ConnectSucceeded += OnConnectSuccess;
        sdk.ConnectFailed += OnConnectFailure;
        sdk.ContentReady += HandlePlacementContentReady;
        sdk.ContentDismissed += HandlePlacementDismiss;
        sdk.RequestFailed += OnRequestFailure;
        param = AdParams.GetParams().OrNull()?.TapjoyParam ?? param;
    }

    protected override void OnStart()
    {
        if (sdk == null) return;
        if (Host.IsAndroid) sdk.UseAndroid();
        sdk.SetDebug(Host.IsDevelopmentBuild);
        sdk.Connect(param.SdkKey);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (sdk == null) return;
        sdk.ConnectSucceeded -= OnConnectSuccess;
        sdk.ConnectFailed -= OnConnectFailure;
        sdk.ContentReady -= HandlePlacementContentReady;
        sdk.ContentDismissed -= HandlePlacementDismiss;
        sdk.RequestFailed -= OnRequestFailure;
    }

    void OnConnectSuccess()
    {
        Log.Info("Connect Success");
        Identify();
        placement = sdk!.CreatePlacement(param.PlacementId);
        placement.RequestContent();
    }

    void Identify()
    {
        sdk!.SetUserId(UserId);
        sdk.SetCurrencyMultiplier(param.Multiplier);
    }

    static void OnConnectFailure() => Trace("Connect failure");

    static void OnRequestFailure(ITapjoyPlacement failed, string? error) => Trace($"OnRequestFailure : {failed.Name} {error}");

    void HandlePlacementContentReady(ITapjoyPlacement ready)
    {
        Trace($"HandlePlacementContentReady {ready.Name} IsContentReady : {ready.IsContentReady}");
        OnAdAvailabilityChange?.Invoke();
    }

    void HandlePlacementDismiss(ITapjoyPlacement dismissed)
    {
        Trace($"HandlePlacementDismiss: {dismissed.Name} IsContentReady : {dismissed.IsContentReady}");
        OnAdAvailabilityChange?.Invoke();
    }

    static void Trace(string message)
    {
        if (Host.IsDevelopmentBuild) Log.Info(message);
    }
}
