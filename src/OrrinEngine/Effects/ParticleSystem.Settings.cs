namespace OrrinEngine;

// what a template sets
public sealed partial class ParticleSystem
{
    /// <summary>Starts whenever it is switched on.</summary>
    [Stored] public bool PlaysAtStart { get; set; } = true;

    /// <summary>Goes on after <see cref="Duration"/>.</summary>
    [Stored] public bool Loop { get; set; } = true;

    /// <summary>Seconds for which it emits.</summary>
    [Stored] public float Duration { get; set; } = 5;

    /// <summary>Seconds it waits before its first particle.</summary>
    [Stored] public float StartDelay { get; set; }

    /// <summary>Off: it plays, but nothing new comes.</summary>
    [Stored] public bool Emits { get; set; } = true;

    /// <summary>Particles a second.</summary>
    [Stored] public float Rate { get; set; } = 10;

    /// <summary>Particles for each metre it moves: trails stay dense at any speed.</summary>
    [Stored] public float RatePerMetre { get; set; }

    /// <summary>Particles at once when a run begins.</summary>
    [Stored] public int Burst { get; set; }

    /// <summary>Nothing new comes while so many live.</summary>
    [Stored] public int MaxCount { get; set; } = 1000;

    /// <summary>Particles stay behind in the world instead of moving with the object.</summary>
    [Stored] public bool InWorld { get; set; }

    /// <summary>Off: nothing is drawn, for those who read <see cref="Particles"/> and draw them on their own.</summary>
    [Stored] public bool IsDrawn { get; set; } = true;

    [Stored] public float StartLifetime { get; set; } = 5;

    /// <summary>Metres a second.</summary>
    [Stored] public float StartSpeed { get; set; } = 5;

    /// <summary>Width in metres.</summary>
    [Stored] public float StartSize { get; set; } = 1;

    [Stored] public Color StartColor { get; set; } = Color.White;

    /// <summary>How much lifetime, speed and size differ, as a share: 0.2 is from 80 to 120 %.</summary>
    [Stored] public float Variation { get; set; }

    /// <summary>Degrees by which they leave the forward direction at most; 180 is everywhere.</summary>
    [Stored] public float Spread { get; set; }

    /// <summary>Half the box in which they start, along the object's axes.</summary>
    [Stored] public Vector3 Reach { get; set; }

    /// <summary>Starts them turned at random, and spins them by up to so many degrees a second.</summary>
    [Stored] public float Spin { get; set; }

    /// <summary>Share of the object's own speed that they take along.</summary>
    [Stored] public float Inherit { get; set; }

    /// <summary>A velocity that is added to each particle's own, along the object's axes, in metres a second.</summary>
    [Stored] public Vector3 Velocity { get; set; }

    /// <summary>Pull downwards in metres a second, each second; below 0 they rise.</summary>
    [Stored] public float Gravity { get; set; }

    /// <summary>How fast air stops them: after 1 / drag seconds a third of their speed is left.</summary>
    [Stored] public float Drag { get; set; }

    /// <summary>Factor for a particle's size over its lifetime.</summary>
    [Stored] public AnimationCurve? SizeOverLife { get; set; }

    /// <summary>Factor for their colour from start to end.</summary>
    [Stored] public Gradient? ColorOverLife { get; set; }

    [Stored] public ParticleShape Shape { get; set; }

    /// <summary>How hot they glow at the start: see <see cref="SpriteLook"/>.</summary>
    [Stored] public float Heat { get; set; }

    /// <summary>How fast they cool: after 1 / cooling seconds a third of the heat is left.</summary>
    [Stored] public float Cooling { get; set; } = 2;

    /// <summary>Share that only adds light.</summary>
    [Stored] public float Light { get; set; }

    /// <summary>Draws them as streaks as long as their way in so many seconds.</summary>
    [Stored] public float Streak { get; set; }

    /// <summary>Frames of the texture, counted from its upper left.</summary>
    [Stored] public int Columns { get; set; } = 1;

    [Stored] public int Rows { get; set; } = 1;

    /// <summary>Which frame shows, from 0 the first to 1 the last; without it each particle keeps one.</summary>
    [Stored] public AnimationCurve? FrameOverLife { get; set; }

    /// <summary>How often the frames run through in one life.</summary>
    [Stored] public int FrameCycles { get; set; } = 1;

    /// <summary>The one row whose frames are shown; -1 for all rows.</summary>
    [Stored] public int FrameRow { get; set; } = -1;
}
