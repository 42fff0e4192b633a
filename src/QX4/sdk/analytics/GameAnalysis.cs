using System.Globalization;
using Zarn;

namespace GA;

/// <summary>Sends game events to the analytics SDK. Builds without that SDK send nothing.</summary>
public static class GameAnalysis
{
    static readonly ScriptTable script = new("GameAnalysis", "GameAnalysis.GameAnalysis");

    static bool isInitialised;
    static int previousLevel = 1;

    /// <summary>The game's id at the analytics service, from the setting "analytics.appId". Scripts may change it before <see cref="Init"/>.</summary>
    public static string AppId { get => field ??= Settings.Text("analytics.appId"); set; }

    /// <summary>The analytics SDK of this build; null on a desktop.</summary>
    public static IAnalyticsSdk? Sdk { get; set; }

    /// <summary>Initialises the SDK, once per process. After a failure the next call tries again.</summary>
    public static void Init(string channelId)
    {
        if (isInitialised) return;
        try
        {
            Sdk?.Configure(new AnalyticsConfig());
            if (!Host.IsDevelopmentBuild) Sdk?.DisableVerboseLog();
            Sdk?.EnableBackgroundTracking();
            Sdk?.Init(AppId, channelId);
            Sdk?.Start();
            script.Tell("Init", channelId);
            isInitialised = true;
        }
        catch (Exception error)
        {
            Log.Error($"The analytics SDK did not start: {error.Message}");
        }
    }

    /// <param name="needAppendExtraParams">True adds the parameters of <see cref="AppendExtraParams"/>.</param>
    public static void OnEvent(string? eventName, Dictionary<string, object?>? parameters, bool needAppendExtraParams)
    {
        if (eventName == null || !isInitialised) return;
        parameters ??= [];
        if (needAppendExtraParams) AppendExtraParams(parameters);
        Sdk?.SendEvent(eventName, parameters);
    }

    [PublicApi]
    public static void OnCustomEventWithKey(string eventName, string key, object? arg, bool needAppendExtraParams) =>
        OnEvent(eventName, new() { [key] = arg }, needAppendExtraParams);

    /// <summary>Adds the ranges of the player's level, diamonds and gold to all events.</summary>
    public static void AppendExtraParams(Dictionary<string, object?> parameters)
    {
        parameters["等级区间"] = CalcInterval(UserProfile.Inst.Level, 5);
        parameters["钻石区间"] = CalcInterval(UserProfile.Inst.Diamond, 1000);
        parameters["金币区间"] = CalcInterval(UserProfile.Inst.Gold, 1000);
    }

    /// <summary>The range of a value, such as "6-10".</summary>
    public static string CalcInterval(int value, int step = 100)
    {
        var steps = step == 0 ? 0 : value / step;
        var start = steps * step;
        return string.Create(CultureInfo.InvariantCulture, $"{(start > 0 ? start + 1 : start)}-{(steps + 1) * step}");
    }

    [PublicApi]
    public static void SetLevel(int level)
    {
        if (level == previousLevel) return;
        previousLevel = level;
        if (isInitialised) Sdk?.UpdateProfile(1, level);
    }

    [PublicApi]
    public static OrderWrapper CreateWrapper(int orderTime, string payType, object? order) => new(orderTime, payType, order);

    [ResetState]
    static void Reset()
    {
        isInitialised = false;
        previousLevel = 1;
        AppId = null!;
        Sdk = null;
    }

    /// <summary>An order, for scripts.</summary>
    /// <param name="Order">The analytics SDK's own record.</param>
    public sealed record OrderWrapper(int OrderTime, string PaymentType, object? Order);
}
