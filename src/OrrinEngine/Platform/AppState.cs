namespace OrrinEngine;

/// <summary>Whether the player sees and uses the program. Components are notified of changes.</summary>
public static class AppState
{
    static bool isFocused = true;

    /// <summary>True while the window is minimised.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>Updates the state from the window.</summary>
    public static void Update(bool focused, bool paused)
    {
        if (IsPaused != paused)
        {
            IsPaused = paused;
            Log.Info(paused ? "The window is minimised." : "The window is back.");
            Tell(paused, static (behaviour, value) => behaviour.OnAppPause(value));
        }

        focused &= !paused; // some desktops leave a minimised window its focus
        if (isFocused != focused)
        {
            isFocused = focused;
            Tell(focused, static (behaviour, value) => behaviour.OnAppFocus(value));
            Preferences.Sync();
        }
    }

    [ResetState]
    static void Reset() => (isFocused, IsPaused) = (true, false);

    static void Tell(bool value, Action<SceneBehaviour, bool> call)
    {
        foreach (var behaviour in WorldObject.FindComponents<SceneBehaviour>())
            if (behaviour.IsCreated)
                Callback.Run(() => call(behaviour, value), behaviour);
    }
}
