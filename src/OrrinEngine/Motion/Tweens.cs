namespace OrrinEngine;

/// <summary>Creates tweens and updates them once a frame, after all updates and keyframe clips.</summary>
public static partial class Tweens
{
    static readonly List<Tween> running = [];
    static double lastReal;

    /// <summary>Makes tweens in game time use <see cref="Time.SmoothDelta"/>.</summary>
    public static bool UseSmoothDelta { get; set; }

    /// <summary>Changes a value from what it is on the tween's first update.</summary>
    /// <param name="target">The object that the tween belongs to. The tween stops when the object is destroyed.</param>
    public static ValueTween<float> To(Func<float> read, Action<float> write, float end, float duration, object? target = null) =>
        Start(new ValueTween<float>(read, write, end, duration, target, Mathx.LerpUnclamped));

    /// <inheritdoc cref="To(Func{float}, Action{float}, float, float, object?)"/>
    public static ValueTween<int> To(Func<int> read, Action<int> write, int end, float duration, object? target = null) =>
        Start(new ValueTween<int>(read, write, end, duration, target, static (a, b, t) => (int)Math.Round(a + ((double)b - a) * t)));

    /// <inheritdoc cref="To(Func{float}, Action{float}, float, float, object?)"/>
    public static ValueTween<Vector2> To(Func<Vector2> read, Action<Vector2> write, Vector2 end, float duration, object? target = null) =>
        Start(new ValueTween<Vector2>(read, write, end, duration, target, Mathx.LerpUnclamped));

    /// <inheritdoc cref="To(Func{float}, Action{float}, float, float, object?)"/>
    public static ValueTween<Vector3> To(Func<Vector3> read, Action<Vector3> write, Vector3 end, float duration, object? target = null) =>
        Start(new ValueTween<Vector3>(read, write, end, duration, target, Mathx.LerpUnclamped));

    /// <inheritdoc cref="To(Func{float}, Action{float}, float, float, object?)"/>
    public static ValueTween<Color> To(Func<Color> read, Action<Color> write, Color end, float duration, object? target = null) =>
        Start(new ValueTween<Color>(read, write, end, duration, target, static (a, b, t) => (Color)((Vector4)a + ((Vector4)b - (Vector4)a) * t)));

    /// <summary>Changes a rotation by the shortest way, from what it is on the tween's first update.</summary>
    public static ValueTween<Quaternion> To(Func<Quaternion> read, Action<Quaternion> write, Quaternion end, float duration, object? target = null) =>
        Start(new ValueTween<Quaternion>(read, write, end, duration, target, Mathx.SlerpUnclamped));

    public static Sequence Sequence() => Start(new Sequence());

    /// <summary>Stops all tweens of a target, including those in sequences. A scene object stands for all its components.</summary>
    public static void Kill(object target, bool complete = false)
    {
        for (var i = 0; i < running.Count; i++) running[i].KillFor(target, complete);
    }

    internal static void Run()
    {
        var real = Time.RealSinceStartup - lastReal;
        lastReal += real;
        var scaled = UseSmoothDelta ? Time.SmoothDelta : Time.Delta;
        running.RemoveAll(static tween => !tween.IsActive || tween.IsMember);
        for (var i = 0; i < running.Count; i++)
        {
            var tween = running[i];
            if (tween.IsMember) continue;
            try
            {
                tween.Advance(tween.Clock switch { Clock.Scaled => scaled, Clock.Unscaled => Time.UnscaledDelta, _ => (float)real });
            }
            catch (Exception error)
            {
                Log.Exception(error, tween.Target as EngineObject);
                tween.Kill();
            }
        }
    }

    static T Start<T>(T tween) where T : Tween
    {
        running.Add(tween);
        return tween;
    }

    [ResetState]
    static void Reset()
    {
        running.Clear();
        lastReal = Time.RealSinceStartup;
        UseSmoothDelta = false;
    }
}
