namespace OrrinEngine;

/// <summary>What recognisers tell about a gesture. Each recogniser has one and uses it again.</summary>
public class Gesture
{
    /// <summary>In pixels from the bottom left; the middle of all its fingers.</summary>
    public Vector2 StartPosition { get; set; }

    public Vector2 Position { get; set; }

    /// <summary>The real time at which the gesture began, in seconds.</summary>
    public double StartTime { get; internal set; }

    /// <summary>Real seconds since its beginning.</summary>
    public float ElapsedTime => (float)(Time.RealSinceStartup - StartTime);

    /// <summary>Tells gestures apart that belong together for their listeners.</summary>
    public int ClusterId { get; set; }
}
