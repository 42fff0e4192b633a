namespace OrrinEngine;

/// <summary>The light of the scene, shared by all shaders: sun, ambient light, haze and sky.</summary>
public static class Lighting
{
    /// <summary>Direction towards the sun, as a unit vector.</summary>
    public static Vector3 SunDirection { get; set; }

    /// <summary>The colours of sun and sky. Distant objects fade into the sky's.</summary>
    public static SkyColors Colors { get; set; } = new();

    /// <summary>The ambient light on surfaces that face up, as a linear colour.</summary>
    public static Color SkyLight { get; set; }

    /// <summary>The ambient light on surfaces that face down, as a linear colour.</summary>
    public static Color GroundLight { get; set; }

    /// <summary>Distance in metres at which haze covers about two thirds of the picture; 0 means clear air.</summary>
    public static float HazeDistance { get; set; }

    /// <summary>How the haze grows with distance, and its tint.</summary>
    public static HazeLook Haze { get; set; }

    /// <summary>Factor on all light, baked light included, before tone mapping.</summary>
    public static float Exposure { get; set; }

    /// <summary>Darkening towards the picture's edges; 0 for none.</summary>
    public static float Vignette { get; set; }

    public static float Contrast { get; set; }

    /// <summary>The material that cameras draw as their background with <see cref="ClearMode.Sky"/>.</summary>
    public static Material Sky { get; set; } = null!;

    /// <summary>The game time at which clouds and waves began to move.</summary>
    internal static float MotionStart { get; private set; }

    /// <summary>Restores plain daylight.</summary>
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
