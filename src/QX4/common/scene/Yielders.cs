/// <summary>Things that routines wait for, shared where possible.</summary>
public static class Yielders
{
    /// <summary>False makes a new wait for each request.</summary>
    public static bool Enabled;

    /// <summary>Requests so far.</summary>
    public static int InternalCounter;

    /// <summary>Durations within a hundredth of a second are the same.</summary>
    public static readonly IEqualityComparer<float> FloatComparer =
        EqualityComparer<float>.Create(static (a, b) => MathF.Abs(a - b) <= 0.01f, static _ => 0);

    static readonly Dictionary<float, WaitSeconds> WaitForSecondsYielders = new(100, FloatComparer);

    /// <summary>After everything was drawn.</summary>
    public static Wait EndOfFrame => Count(Wait.EndOfFrame);

    public static Wait NextPhysicsStep => Count(Wait.FixedStep);

    /// <summary>Game time, which nearly stands still in a pause.</summary>
    public static WaitSeconds GetWaitForSeconds(float seconds)
    {
        if (Enabled && WaitForSecondsYielders.TryGetValue(seconds, out var known)) return Count(known);
        var wait = Count(new WaitSeconds(seconds));
        if (Enabled) WaitForSecondsYielders.Add(seconds, wait);
        return wait;
    }

    public static WaitRealSeconds GetWaitForSecondsRealtime(float seconds) => Count(new WaitRealSeconds(seconds));

    public static void ClearWaitForSeconds() => WaitForSecondsYielders.Clear();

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
        WaitForSecondsYielders.Clear();
    }
}
