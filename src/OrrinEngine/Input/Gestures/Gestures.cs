namespace OrrinEngine;

/// <summary>Tracks the fingers that can make gestures, with the state that all recognisers share.</summary>
public static class Gestures
{
    /// <summary>Decides for each new touch (finger, position) whether it can make gestures. By default, touches that begin over the interface can't.</summary>
    public static Func<int, Vector2, bool>? Filter { get; set; }

    public static FingerList Fingers { get; } = new();

    public static bool Accepts(int finger, Vector2 position) => Filter?.Invoke(finger, position) ?? !EventSystem.IsOverInterface(finger);

    /// <summary>The nearest of the eight directions.</summary>
    /// <param name="tolerance">How far the movement may be off a direction, as a share of 45 degrees. If it is farther off, there is no direction.</param>
    public static SwipeDirection GetSwipeDirection(Vector2 way, float tolerance = 0.5f)
    {
        if (way == Vector2.Zero) return SwipeDirection.None;
        var eighths = MathF.Atan2(way.Y, way.X) / (MathF.PI / 4);
        var nearest = MathF.Round(eighths);
        if (MathF.Abs(eighths - nearest) > tolerance) return SwipeDirection.None;
        return (((int)nearest + 8) % 8) switch
        {
            0 => SwipeDirection.Right,
            1 => SwipeDirection.UpperRight,
            2 => SwipeDirection.Up,
            3 => SwipeDirection.UpperLeft,
            4 => SwipeDirection.Left,
            5 => SwipeDirection.LowerLeft,
            6 => SwipeDirection.Down,
            _ => SwipeDirection.LowerRight,
        };
    }

    /// <summary>Follows the touches of a new frame.</summary>
    internal static void Run()
    {
        foreach (var touch in Input.Touches)
        {
            if (!touch.IsDown)
                Fingers.Remove(touch.Finger);
            else if (Fingers.Find(touch.Finger) is { } known)
                known.Follow(touch);
            else if (touch.Phase == TouchPhase.Began && Accepts(touch.Finger, touch.Position))
                Fingers.Add(new Finger(touch));
        }
    }

    [ResetState]
    static void Reset()
    {
        Filter = null;
        Fingers.Clear();
    }
}
