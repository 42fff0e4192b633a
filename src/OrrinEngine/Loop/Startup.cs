namespace OrrinEngine;

/// <summary>Runs the static methods that are marked to run once, before or after the first scene loads.</summary>
static class Startup
{
    static bool isBeforeDone;
    static bool isAfterDone;

    public static void RunBeforeFirstScene()
    {
        if (isBeforeDone) return;
        isBeforeDone = true;
        StaticHooks.Run<RunBeforeFirstSceneAttribute>();
    }

    public static void RunAfterFirstScene()
    {
        if (isAfterDone) return;
        isAfterDone = true;
        StaticHooks.Run<RunAfterFirstSceneAttribute>();
    }

    [ResetInOrder]
    public static void Reset() => isBeforeDone = isAfterDone = false;
}
