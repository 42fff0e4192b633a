namespace OrrinEngine;

/// <summary>One sun, the light around it, haze and sky: the same for all shaders.</summary>
public static class Lighting
{
    /// <summary>Towards the sun; length 1.</summary>
    public static Vector3 SunDirection { get; set; }

    /// <summary>Light of the sun and the sky, which is also what far things fade into.</summary>
    public static SkyColors Colors { get; set; } = new();

    /// <summary>Linear light that falls on what faces up.</summary>
    public static Color SkyLight { get; set; }

    /// <summary>Linear light that falls on what faces down.</summary>
    public static Color GroundLight { get; set; }

    /// <summary>Where about two thirds of what one sees are haze, in metres; 0 is clear air.</summary>
    public static float HazeDistance { get; set; }

    /// <summary>How the haze grows with distance, and its tint.</summary>
    public static HazeLook Haze { get; set; }

    /// <summary>Factor on all light before tone mapping, baked light included.</summary>
    public static float Exposure { get; set; }

    /// <summary>How much darker the picture's rim is; 0 is not at all.</summary>
    public static float Vignette { get; set; }

    public static float Contrast { get; set; }

    /// <summary>Drawn behind everything by cameras that clear to the sky.</summary>
    public static Material Sky { get; set; } = null!;

    /// <summary>The game time at which clouds and waves began to move.</summary>
    internal static float MotionStart { get; private set; }

    /// <summary>Back to plain daylight.</summary>
    [ResetState]
    public static void Reset()
    {
        SunDirection = Vector3.Normalize(new Vector3(0.5f, 0.45f, -0.6f));
        Colors = new SkyColors();
        SkyLight = new Color(0.66f, 0.76f, 0.95f);
        GroundLight = new Color(0.36f, 0.38f, 0.38f);
        HazeDistance = 15500;
        Haze = HazeLook.Clear;
        Exposure = 1;
        Vignette = 1;
        Contrast = 1;
        Sky = FullScreen.DefaultSky();
        MotionStart = Time.Now;
    }
}
