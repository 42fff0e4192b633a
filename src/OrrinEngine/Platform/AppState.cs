namespace OrrinEngine;

/// <summary>Whether the player sees and uses the program. Components hear of each change.</summary>
static class AppState
{
    static bool isFocused = true;
    static bool isPaused;

    /// <summary>Takes over what the window says.</summary>
    public static void Update(bool focused, bool paused)
    {
        if (isPaused != paused)
        {
            isPaused = paused;
            Tell(paused, static (behaviour, value) => behaviour.OnAppPause(value));
        }

        if (isFocused != focused)
        {
            isFocused = focused;
            Tell(focused, static (behaviour, value) => behaviour.OnAppFocus(value));
        }
    }

    [ResetState]
    static void Reset() => (isFocused, isPaused) = (true, false);

    static void Tell(bool value, Action<SceneBehaviour, bool> call)
    {
        foreach (var behaviour in WorldObject.FindComponents<SceneBehaviour>())
            if (behaviour.IsCreated)
                Callback.Run(() => call(behaviour, value), behaviour);
    }
}
