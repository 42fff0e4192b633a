using System.Text.Json.Nodes;
using static Phones.JavaObject;

namespace Phones;

// Advertisements, and what else the channels' SDKs offer. Of these only the calls matter.
public sealed partial class SimulatedPhone
{
    /// <summary>
    /// Set by loading and cleared by showing, so each advertisement must be loaded before it can be
    /// shown.
    /// </summary>
    bool hasLoadedAd;

    IEnumerable<JavaObject> DescribePlugins() =>
    [
        Single("ChannelSDKPlugin", ("getChannel", Channel.Id)),
        Single("HumeSDKPlugin", ("getChannel", "")),
        Single("MonitorSDKPlugin", ("init", null), ("appActive", null), ("register", null), ("gameCreateRole", null), ("gameUpgradeRole", null), ("pay", null)),
        Answering("VarnelRuStorePushClient", "getToken", "subscribeToTopic", "unsubscribeFromTopic"),
        Answering("RuStoreReview", "requestReview"),
        Single("VivoSDK", ("showGameCenter", null), ("fromGameCenter", true)),
        new("com.zarnapps.oceanengine.OceanEngine") { ["Init"] = Always(null), ["Register"] = Always(null), ["Login"] = Always(null), ["Purchase"] = Always(null), ["Logout"] = Always(null) },
        new("com.zarnapps.share.Utils") { ["shareImgTo"] = Always(null), ["shareTextTo"] = Always(null) },
    ];

    static JavaObject Single(string name, params (string Member, object? Value)[] members)
    {
        var instance = new JavaObject(name);
        foreach (var (member, value) in members) instance[member] = Always(value);
        // The game first asks the class for getInstance, then calls the members on what it gets,
        // so the two are separate objects.
        return new JavaObject(Package + name) { ["getInstance"] = Always(instance) };
    }

    /// <summary>An object whose methods answer later, as the plugins do.</summary>
    JavaObject Answering(string name, params string[] methods)
    {
        var instance = new JavaObject(name);
        // The arguments are the call index and the parameter. The activity's operations have the
        // plugin's name before these.
        foreach (var method in methods) instance[method] = args => Start(name, method, (int)args[0]!, (string?)args[1]);
        return new JavaObject(Package + name) { ["getInstance"] = Always(instance) };
    }

    void AddAds(JavaObject activity)
    {
        activity["setAdUserId"] = Always(null);
        activity["isVideoAdLoaded"] = _ => hasLoadedAd;
        activity["loadVideoAd"] = _ =>
        {
            hasLoadedAd = true;
            return Tell("VideoAdLoaded");
        };
        activity["showVideoAd"] = _ =>
        {
            // Showing without a loaded advertisement does nothing and sends nothing.
            if (hasLoadedAd) ShowAd().Forget();
            hasLoadedAd = false;
            return null;
        };
    }

    async Task ShowAd()
    {
        // Only Succeeds earns the reward; after any other outcome the game hears nothing.
        if (await Decide("VideoAd", "showVideoAd") == Outcome.Succeeds) Tell("VideoAdReward");
    }

    object? Tell(string action)
    {
        Send(receiver, "OnCallback", new JsonObject { ["action"] = action, ["params"] = new JsonArray(Channel.Id) }.ToJsonString());
        return null;
    }
}
