/// <summary>Objects that routines can yield, shared where possible.</summary>
public static class Yielders
{
    /// <summary>Shares wait objects. When false, each request creates a new one.</summary>
    public static bool Enabled;

    /// <summary>Number of requests so far.</summary>
    public static int InternalCounter;

    /// <summary>Treats durations as equal if they differ by less than a hundredth of a second.</summary>
    public static readonly IEqualityComparer<float> FloatComparer =
        EqualityComparer<float>.Create(static (a, b) => MathF.Abs(a - b) <= 0.01f, static _ => 0);

    static readonly Dictionary<float, WaitSeconds> waitForSecondsYielders = new(100, FloatComparer);

    /// <summary>Resumes after everything was drawn.</summary>
    public static Wait EndOfFrame => Count(Wait.EndOfFrame);

    [PublicApi] public static Wait NextPhysicsStep => Count(Wait.FixedStep);

    /// <summary>Waits for some seconds of game time, which nearly stands still in a pause.</summary>
    public static WaitSeconds GetWaitForSeconds(float seconds)
    {
        if (Enabled && waitForSecondsYielders.TryGetValue(seconds, out var known)) return Count(known);
        var wait = Count(new WaitSeconds(seconds));
        if (Enabled) waitForSecondsYielders.Add(seconds, wait);
        return wait;
    }

    public static WaitRealSeconds GetWaitForSecondsRealtime(float seconds) => Count(new WaitRealSeconds(seconds));

    [PublicApi]
    public static void ClearWaitForSeconds() => waitForSecondsYielders.Clear();

    static T Count<T>(T wait)
    {
        InternalCounter++;
        return wait;
    }

    static Yielders() => Reset();

    [ResetState]
    static void Reset()
    {
        Enabled = true;
        InternalCounter = 0;
        waitForSecondsYielders.Clear();
    }
}
