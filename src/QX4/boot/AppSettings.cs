/*
 * Prepares the build's settings in OnCreated, then compares sizes and counts frames in each
 * OnUpdate. OnCreated refreshes the game configuration before DetectFirstLaunch, which compares
 * the stored build id with the running one and stores the new one if they differ. WatchDisplay and
 * WatchScreen keep the last known sizes in fields and raise the static events when these change.
 * SetResolution remembers its scale, so that a display change can apply it again.
 */
using System.Text.RegularExpressions;
using Zarn.GameFramework;
using ZarnGUI;

namespace Zarn;

/// <summary>Determines the build's identity and settings before anything else runs. Then it monitors frame rate and screen size.</summary>
[ExecutionOrder(StepOrder.First)]
public sealed partial class AppSettings : SceneBehaviour
{
    const string AboutPreference = "About";
    const float UpdateInterval = 0.5f; // seconds that FPS is averaged over
    const int NeverSleep = -1;
    const int SystemSleep = -2;

    public static bool AppQuit;
    public static bool isEditor;

    int displaySystemWidth;
    int displaySystemHeight;
    int screenWidth;
    int screenHeight;
    float screenScale = 1;
    float timeLeft;
    float accum;
    int frames;

    /// <summary>Raised when the display's size has changed.</summary>
    public static event Action? OnDisplaysUpdated;

    /// <summary>Raised when the size of the game's picture has changed.</summary>
    public static event Action? OnScreenSizeChanged;

    /// <summary>The version at the last start.</summary>
    public static string? OldVersion { get; private set; }

    /// <summary>True if this build has never run on this device.</summary>
    public static bool IsFirstLaunchApp { get; private set; }

    /// <summary>The build at the last start.</summary>
    public string? OldBuildGUID { get; private set; }

    public LogLevel LogLevel => Log.MinimumLevel;

    public float FPS { get; private set; }

    static (int Width, int Height) DisplaySize => ((int)Screen.DisplaySize.X, (int)Screen.DisplaySize.Y);

    /// <summary>
    /// The id that the compiler writes into the module, as 32 hex digits. It contains no
    /// parentheses, so InParentheses reads it back whole.
    /// </summary>
    static string BuildGUID => typeof(AppSettings).Module.ModuleVersionId.ToString("N");

    public static void AutoRotateScreen() => Log.Info("A desktop's screen does not turn.");

    [PublicApi]
    public static void LockRotateScreen() => AutoRotateScreen();

    [PublicApi]
    public static void SetNeverSleep() => Screen.SleepTimeout = NeverSleep;

    public static void SetSystemSettingSleep() => Screen.SleepTimeout = SystemSleep;

    /// <summary>The device's time zone as seconds from UTC.</summary>
    [PublicApi]
    public static int GetZone() => (int)Math.Ceiling(TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow).TotalSeconds);

    /// <summary>Adapts the interface and its backgrounds to the screen.</summary>
    public static void UpdateCanvasScalerControllerAndBackgroundSizeAdapter()
    {
        // Inactive objects are included, so that a page hidden now has the right size when it is
        // shown later.
        foreach (var scaler in WorldObject.FindComponents<CanvasScalerController>(includeInactive: true)) scaler.SetScaler();
        foreach (var background in WorldObject.FindComponents<VistaBackgroundSizeAdapter>(includeInactive: true)) background.AdapteSize();
    }

    [PublicApi]
    public void SetSleepTimeout(int seconds) => Screen.SleepTimeout = seconds;

    /// <summary>Sets the render resolution as a share of the screen's.</summary>
    /// <param name="scale">The share of the pixels along each side, from 0.5 to 1.</param>
    public void SetResolution(float scale)
    {
        // Values outside the range are pulled to its ends: 0.3 becomes 0.5, and 2 becomes 1. At
        // 0.5, a screen of 1920x1080 is logged as 960x540.
        screenScale = Math.Clamp(scale, 0.5f, 1);
        Screen.RenderScale = screenScale;
        Log.Info($"SetResolution {MathF.Round(screenScale * Screen.Width)}x{MathF.Round(screenScale * Screen.Height)} {Screen.FullScreen}");
    }

    protected override void OnCreated()
    {
        Engine.Keep(WorldObject);
        isEditor = Host.IsEditor;
        (displaySystemWidth, displaySystemHeight) = DisplaySize;
        (screenWidth, screenHeight) = (Screen.Width, Screen.Height);
        RichDebug.Debug.Log(new string('-', 80));
        // Must come before DetectFirstLaunch, which writes GameConfig.Version into the
        // preferences.
        RuntimeGameConfigMgr.UpdateGameConfig();
        Log.Info($"GameConfig.ChannelId:{GameConfig.ChannelId}");
        DetectFirstLaunch();
        Log.Info($"Quality : {Quality.Current.Name}");
        // A stored level wins over the build's default. The lines logged above still went by the
        // earlier level.
        Log.MinimumLevel = (LogLevel)Preferences.GetInt("LogLevel", (int)(Host.IsDevelopmentBuild ? LogLevel.Debug : LogLevel.Info));
        SetSystemSettingSleep();
        Host.LowMemory += ApplicationOnLowMemory;
        Tweens.UseSmoothDelta = true;
    }

    protected override void OnUpdate()
    {
        WatchDisplay();
        WatchScreen();
        CountFrame();
    }

    protected override void OnQuit() => AppQuit = true;

    /// <summary>
    /// Pairs with the subscription in OnCreated. Without it the handler would stay attached, and a
    /// second instance would log each warning twice.
    /// </summary>
    protected override void OnDestroyed() => Host.LowMemory -= ApplicationOnLowMemory;

    [ResetState]
    static void Reset()
    {
        AppQuit = false;
        isEditor = false;
        OldVersion = null;
        IsFirstLaunchApp = false;
        (OnDisplaysUpdated, OnScreenSizeChanged) = (null, null);
    }

    static void ApplicationOnLowMemory() => Log.Warning("ApplicationOnLowMemory");

    void DetectFirstLaunch()
    {
        // The old value must be read before it is overwritten below. Without a stored value
        // OldBuildGUID stays null, which differs from any build id and so counts as a first
        // launch.
        if (Preferences.HasKey(AboutPreference)) ReadLastLaunch(Preferences.GetString(AboutPreference));
        IsFirstLaunchApp = OldBuildGUID != BuildGUID;
        if (IsFirstLaunchApp)
        {
            Preferences.SetString(AboutPreference, $"{GameConfig.Version}({BuildGUID})");
            Preferences.Save();
        }

        Log.Info($"OldVersion:{OldVersion},OldBuildGUID:{OldBuildGUID},IsFirstLaunchApp:{IsFirstLaunchApp}");
    }

    void ReadLastLaunch(string about)
    {
        OldVersion = null;
        // Guards the slice below, which would throw on a shorter text. OldBuildGUID then stays
        // null, so this start counts as a first launch and the preference is written anew.
        if (about.Length < 5)
        {
            Log.Error($"The last start left no version: \"{about}\"");
            return;
        }

        // The stored text is the version followed by the build id: "1.2.3(ab12)" gives the version
        // 1.2.3 and the build ab12.
        OldVersion = about[..5];
        if (InParentheses.Match(about) is { Success: true } build) OldBuildGUID = build.Groups[1].Value;
    }

    void WatchDisplay()
    {
        var (width, height) = DisplaySize;
        // A size that is higher than wide is ignored and not remembered. Going from 1920x1080 to
        // 1080x1920 and back therefore raises no event.
        if (width < height || (width, height) == (displaySystemWidth, displaySystemHeight)) return;
        (displaySystemWidth, displaySystemHeight) = (width, height);
        Log.Info($"DisplaysUpdated {width}x{height}");
        OnDisplaysUpdated?.Invoke();
        // Applies the remembered scale after the handlers have run. It is 1 until SetResolution
        // has been called.
        SetResolution(screenScale);
    }

    void WatchScreen()
    {
        // The new size is stored before the event is raised, so one change is reported once, even
        // if a handler throws.
        if ((Screen.Width, Screen.Height) == (screenWidth, screenHeight)) return;
        (screenWidth, screenHeight) = (Screen.Width, Screen.Height);
        Log.Info($"ScreenSizeChanged {Screen.Width}x{Screen.Height}");
        OnScreenSizeChanged?.Invoke();
        UpdateCanvasScalerControllerAndBackgroundSizeAdapter();
    }

    void CountFrame()
    {
        // A delta of zero would make the division below infinite or undefined and spoil the whole
        // average.
        if (Time.Delta <= 0) return;
        timeLeft -= Time.Delta;
        // Dividing the time scale by the delta gives the real frame rate in slow motion too: a
        // scale of 0.5 and a delta of 0.01 give 50.
        accum += Time.Scale / Time.Delta;
        frames++;
        if (timeLeft > 0) return;
        // The mean of the single frames' rates: two frames at 50 and 100 give 75. As timeLeft
        // starts at 0, the first counted frame already sets a value.
        FPS = accum / frames;
        accum = 0;
        frames = 0;
        timeLeft = UpdateInterval;
    }

    [GeneratedRegex(@"\((.*?)\)")]
    static partial Regex InParentheses { get; }
}
