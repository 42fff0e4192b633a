using OrrinEngine;

namespace QX4.Desktop;

/// <summary>F11, or Alt and Enter, fills the display and gives the window back.</summary>
sealed class FullScreenKey : SceneBehaviour
{
    protected override void OnUpdate()
    {
        if (!Input.WasPressed(Key.F11) && !(Input.HasAlt && Input.WasPressed(Key.Enter))) return;
        var fills = !Screen.FullScreen;
        Screen.FullScreen = fills;
        Preferences.SetFloat("FullScreen", fills ? 1 : 0); // the settings' own switch: the next start follows it
    }
}
