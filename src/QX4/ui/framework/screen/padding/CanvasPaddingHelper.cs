/// <summary>Detects a display's notch, and stores the distance that each part of a page keeps from it.</summary>
public static class CanvasPaddingHelper
{
    const string NoPadding = "Default";

    /// <summary>Set it to true to detect the notch again.</summary>
    public static bool firstFringeScreen = true;

    /// <summary>The insets for each area, in canvas units.</summary>
    static readonly Dictionary<string, RectOffset> areaData = new()
    {
        [NoPadding] = default,
        ["Main"] = new(85, 85, 0, 38),
        ["Avatar"] = new(85, 0, 0, 0),
        ["Currency"] = new(0, 85, 0, 0),
        ["Score"] = new(85, 0, 0, 0),
        ["Network"] = new(85, 0, 0, 0),
        ["MiniMap"] = new(0, 85, 0, 0),
        ["Status"] = new(0, 0, 0, 28),
        ["BackBtn"] = new(0, 0, 0, 28),
    };

    static bool isFringeScreen;

    /// <summary>True if the display has a notch.</summary>
    public static bool IsFringeScreen
    {
        get
        {
            if (!firstFringeScreen) return isFringeScreen;
            firstFringeScreen = false;
            isFringeScreen = Screen.SafeArea.Min.X > 0 || (int)Screen.SafeArea.Width < Screen.Width || AndroidNotchTool.IsNotchScreen();
            Log.Info($"isFringeScreen:{isFringeScreen}");
            return isFringeScreen;
        }
    }

    /// <summary>The insets for a key; all 0 without a notch, or for an unknown key.</summary>
    public static void SafeArea(out int top, out int bottom, out int left, out int right, string key = NoPadding) =>
        (left, right, top, bottom) = IsFringeScreen ? areaData.GetValueOrDefault(key) : default;

    /// <summary>The table's entry, whatever the display; null for an unknown key.</summary>
    public static RectOffset? GetData(string key = NoPadding) => areaData.TryGetValue(key, out var padding) ? padding : null;

    /// <summary>Exchanges the flags for left (1) and right (2), as turning the phone over does.</summary>
    internal static int Mirrored(int sides) => (sides & 3) is 1 or 2 ? sides ^ 3 : sides;

    internal static bool IsLandscape => Screen.Orientation is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight;

    [ResetState]
    static void Reset() => (firstFringeScreen, isFringeScreen) = (true, false);
}
