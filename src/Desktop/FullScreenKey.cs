using OrrinEngine;

namespace QX4.Desktop;

/// <summary>F11, or Alt and Enter, fills the display and gives the window back.</summary>
sealed class FullScreenKey : SceneBehaviour
{
    protected override void OnUpdate()
    {
        if (Input.WasPressed(Key.F11) || (Input.HasAlt && Input.WasPressed(Key.Enter))) Screen.FullScreen = !Screen.FullScreen;
    }
}
