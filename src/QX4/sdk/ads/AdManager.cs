using Zarn.GameFramework;
using Zarn.Varnel;

namespace Zarn;

/// <summary>
/// Rewarded videos for the scripts. At start-up it selects this build's provider. Without one, no video is available and all calls are harmless.
/// </summary>
public class AdManager : MonoSingletonAC<AdManager>
{
    const string RussiaServer = "RussiaServer";

    /// <summary>The game server for which the network was last started in a RuStore build.</summary>
    static string rustoreInitedServer = "";

    /// <summary>Called when the availability of videos has changed. The scripts set it.</summary>
    public Action? RewardVideoAdAvailabilityChange;

    ZarnAds? provider;

    public static string UserId => $"{Identifys.UserId}:{GameConfig.ChannelId}";

    public bool IsRewardVideoAdAvailable() => provider?.IsRewardVideoAvailable() ?? false;

    public void RequestRewardVideoAd() => provider?.LoadRewardVideo(UserId, needShow: false);

    public void PlayRewardVideo() => provider?.PlayRewardVideo(UserId);

    [PublicApi]
    public void SetUserId(string userId) => provider?.SetUserId(userId);

    /// <summary>Simulates a change reported by the provider.</summary>
    [PublicApi]
    public void TestRewardVideoAdAvailabilityChange() => OnRewardVideoAdAvailabilityChange();

    protected override void Construct() { }

    protected override void Release() => (provider as VarnelAd)?.Release();

    protected override void OnStart()
    {
        var ads = FindOrKeep("Ad");
        provider = ChooseProvider();
        if (AdNetworks.Tapjoy is { } tapjoy) tapjoy.AttachTo(FindOrKeep(tapjoy.ObjectName));
        ads.GetOrAddComponent<TapjoyAd>();
        provider?.SetUserId(UserId);
    }

    protected override void OnAppPause(bool paused) => provider?.OnApplicationPause(paused);

    static WorldObject FindOrKeep(string name)
    {
        if (WorldObject.Find(name).OrNull() is { } found) return found;
        var host = new WorldObject(name);
        host.AddComponent<DontDestroy>();
        return host;
    }

    ZarnAds? ChooseProvider()
    {
        if (VarnelAd.IsVarnelAvailable) return new VarnelAd(OnRewardVideoAdAvailabilityChange, UpdateUserProfile, UpdateUserProfile, UserId);
        if (GameConfigExtensions.IsAppleChannel() || !string.IsNullOrEmpty(Android.GetMetaData("IronSource_Key"))) return InitIronSource();
        return string.IsNullOrEmpty(Android.GetMetaData("Pangolin_AppId")) ? null : InitPangolin();
    }

    ZarnPangolinAdImpl? InitPangolin()
    {
        if (AdNetworks.Pangle is not { } sdk) return null;
        var setting = Host.IsAndroid ? PangolinSetting.OfManifest() : Assets.BuiltIn<PangolinSetting>(nameof(PangolinSetting)).OrNull() ?? new();
        return new ZarnPangolinAdImpl(sdk, setting, UserId, OnRewardVideoAdAvailabilityChange, UpdateUserProfile, UpdateUserProfile);
    }

    IronSourceAdImpl? InitIronSource()
    {
        if (AdNetworks.IronSource is not { } sdk) return null;
        var serverId = GameConfig.ServerId ?? "";
        var isRustore = GameConfigExtensions.IsRustoreChannel();
        var key = Settings.Text(isRustore && serverId != RussiaServer ? "ads.ironSourceRuStoreKey" : "ads.ironSourceKey");
        var network = new IronSourceAdImpl(sdk, key, UserId, OnRewardVideoAdAvailabilityChange, UpdateUserProfile, UpdateUserProfile);
        if (isRustore && rustoreInitedServer != "" && rustoreInitedServer != serverId) sdk.Init(key, UserId);
        rustoreInitedServer = serverId;
        return network;
    }

    void OnRewardVideoAdAvailabilityChange() => RewardVideoAdAvailabilityChange?.Invoke();

    // The scripts take the profile from the reply.
    static void UpdateUserProfile() => AsyncJsonRPC.Request("UpdateUserProfile").Forget();

    [ResetState]
    static void Reset() => rustoreInitedServer = "";
}
