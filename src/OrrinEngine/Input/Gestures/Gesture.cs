namespace OrrinEngine;

/// <summary>Base of the arguments that recognisers pass on. Each recogniser reuses one object.</summary>
public class Gesture
{
    /// <summary>Where the gesture began, in pixels from the bottom left. With several fingers it is their centre.</summary>
    public Vector2 StartPosition { get; set; }

    public Vector2 Position { get; set; }

    /// <summary>The real time at which the gesture began, in seconds.</summary>
    public double StartTime { get; internal set; }

    /// <summary>Real seconds since the gesture began.</summary>
    public float ElapsedTime => (float)(Time.RealSinceStartup - StartTime);

    /// <summary>Tells gestures apart that belong together for their listeners.</summary>
    public int ClusterId { get; set; }
}
