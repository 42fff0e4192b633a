namespace OrrinEngine;

// what a template sets
public sealed partial class ParticleSystem
{
    /// <summary>Starts playing whenever it is enabled.</summary>
    [Stored] public bool PlaysAtStart { get; set; } = true;

    /// <summary>Repeats after <see cref="Duration"/>.</summary>
    [Stored] public bool Loop { get; set; } = true;

    /// <summary>Seconds of emission.</summary>
    [Stored] public float Duration { get; set; } = 5;

    /// <summary>Seconds before the first particle.</summary>
    [Stored] public float StartDelay { get; set; }

    /// <summary>Whether new particles appear. When off, the system plays on without emitting.</summary>
    [Stored] public bool Emits { get; set; } = true;

    /// <summary>Particles emitted per second.</summary>
    [Stored] public float Rate { get; set; } = 10;

    /// <summary>Particles emitted per metre of movement, which keeps trails dense at any speed.</summary>
    [Stored] public float RatePerMetre { get; set; }

    /// <summary>Particles emitted at once at the start.</summary>
    [Stored] public int Burst { get; set; }

    /// <summary>The largest number of living particles. While it is reached, none are emitted.</summary>
    [Stored] public int MaxCount { get; set; } = 1000;

    /// <summary>Particles stay behind in the world instead of moving with the object.</summary>
    [Stored] public bool InWorld { get; set; }

    /// <summary>Whether the particles are drawn. Turn it off to read <see cref="Particles"/> and draw them yourself.</summary>
    [Stored] public bool IsDrawn { get; set; } = true;

    [Stored] public float StartLifetime { get; set; } = 5;

    /// <summary>Initial speed in metres per second.</summary>
    [Stored] public float StartSpeed { get; set; } = 5;

    /// <summary>Initial width in metres.</summary>
    [Stored] public float StartSize { get; set; } = 1;

    [Stored] public Color StartColor { get; set; } = Color.White;

    /// <summary>Random variation of lifetime, speed and size, as a share: 0.2 means 80 to 120 %.</summary>
    [Stored] public float Variation { get; set; }

    /// <summary>Largest angle between the initial direction and the forward axis, in degrees; 180 for all directions.</summary>
    [Stored] public float Spread { get; set; }

    /// <summary>Half the size of the box in which particles start, along the object's axes.</summary>
    [Stored] public Vector3 Reach { get; set; }

    /// <summary>Largest rotation speed in degrees per second. Particles then also start at a random angle.</summary>
    [Stored] public float Spin { get; set; }

    /// <summary>Share of the object's velocity that new particles inherit.</summary>
    [Stored] public float Inherit { get; set; }

    /// <summary>A velocity that is added to each particle's own, along the object's axes, in metres a second.</summary>
    [Stored] public Vector3 Velocity { get; set; }

    /// <summary>Downward acceleration in metres per second squared; negative values make particles rise.</summary>
    [Stored] public float Gravity { get; set; }

    /// <summary>Air resistance: after 1 / drag seconds a third of the speed is left.</summary>
    [Stored] public float Drag { get; set; }

    /// <summary>Size factor over a particle's lifetime.</summary>
    [Stored] public AnimationCurve? SizeOverLife { get; set; }

    /// <summary>Colour factor over a particle's lifetime.</summary>
    [Stored] public Gradient? ColorOverLife { get; set; }

    [Stored] public ParticleShape Shape { get; set; }

    /// <summary>Initial heat, which makes particles glow: see <see cref="SpriteLook"/>.</summary>
    [Stored] public float Heat { get; set; }

    /// <summary>Cooling rate: after 1 / cooling seconds a third of the heat is left.</summary>
    [Stored] public float Cooling { get; set; } = 2;

    /// <summary>Share of the colour that is added to the background instead of covering it.</summary>
    [Stored] public float Light { get; set; }

    /// <summary>Stretches each particle along the way that it covers in so many seconds.</summary>
    [Stored] public float Streak { get; set; }

    /// <summary>Columns of the texture sheet. Frames are counted from the upper left.</summary>
    [Stored] public int Columns { get; set; } = 1;

    [Stored] public int Rows { get; set; } = 1;

    /// <summary>The frame over a particle's lifetime, from 0 (first) to 1 (last). Without a curve each particle keeps one frame.</summary>
    [Stored] public AnimationCurve? FrameOverLife { get; set; }

    /// <summary>How often the frames repeat during a lifetime.</summary>
    [Stored] public int FrameCycles { get; set; } = 1;

    /// <summary>The row of the texture sheet to use; -1 for all rows.</summary>
    [Stored] public int FrameRow { get; set; } = -1;
}
