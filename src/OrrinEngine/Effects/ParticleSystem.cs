namespace OrrinEngine;

/// <summary>Emits particles along its forward axis: smoke, sparks, spray or confetti.</summary>
[ExecutionOrder(StepOrder.Camera + 50)] // after whatever carries it has moved
public sealed partial class ParticleSystem : SoftRenderer
{
    /// <summary>Longer times are cut into such steps, in seconds.</summary>
    const float LongestStep = 0.05f;

    Particle[] particles = [];
    int count;
    LookRandom random;
    Vector3 lastPosition;
    float clock; // seconds since it was started, less the delay
    float owed; // particles that are due, in fractions
    bool isRunning;
    bool hasMoved; // until its first step it may still be put in its place
    Bounds box = Bounds.Empty; // around the living ones, in their space

    /// <summary>True from <see cref="Play"/> until it is stopped, or until the last particle after its end has gone.</summary>
    public bool IsPlaying => isRunning && (Loop || clock < Duration || count > 0);

    /// <summary>The living particles. You may change them in place.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>A particle's colour now. It is found when it is drawn, since most smoke of a battle is out of sight.</summary>
    public Color ColorOf(in Particle particle) =>
        ColorOverLife == null ? particle.StartColor : particle.StartColor * ColorOverLife.Evaluate(particle.Progress);

    public override Bounds Bounds => InWorld ? box : box.Transformed(Transform.LocalToWorld);

    protected internal override Bounds LocalBounds => box;

    /// <summary>Starts emitting from the beginning. Living particles stay.</summary>
    public void Play(bool withChildren = true)
    {
        isRunning = true;
        hasMoved = false;
        clock = -StartDelay;
        owed = 0;
        if (withChildren) ForChildren(Transform, static child => child.Play(withChildren: false));
    }

    /// <summary>Stops emitting. Living particles stay until their end.</summary>
    public void Stop(bool withChildren = true)
    {
        isRunning = false;
        if (withChildren) ForChildren(Transform, static child => child.Stop(withChildren: false));
    }

    /// <summary>Removes all living particles.</summary>
    public void Clear(bool withChildren = true)
    {
        count = 0;
        if (withChildren) ForChildren(Transform, static child => child.Clear(withChildren: false));
    }

    /// <summary>Emits particles at once, even while the system isn't playing.</summary>
    public void Emit(int amount)
    {
        for (var i = 0; i < amount; i++) Add(share: 1, delta: 0);
    }

    /// <summary>Advances the system by the given time at once.</summary>
    /// <param name="restart">True first removes all particles and starts from the beginning.</param>
    public void Simulate(float seconds, bool withChildren = true, bool restart = false)
    {
        if (restart)
        {
            Clear(withChildren: false);
            Play(withChildren: false);
        }

        for (var left = seconds; left > 0; left -= LongestStep) Step(MathF.Min(left, LongestStep));
        if (withChildren) ForChildren(Transform, child => child.Simulate(seconds, withChildren: false, restart));
    }

    /// <summary>The frame of the texture sheet at a share of a particle's lifetime.</summary>
    public int FrameAt(float progress)
    {
        var share = Math.Clamp(FrameOverLife?.Evaluate(progress) ?? progress, 0, 0.9999f) * FrameCycles % 1;
        return FrameRow < 0 ? (int)(share * Columns * Rows) : (int)(share * Columns) + FrameRow % Rows * Columns;
    }

    protected internal override void OnEnabled()
    {
        MakeRoom();
        random = LookRandom.New();
        if (PlaysAtStart) Play(withChildren: false);
    }

    protected internal override void OnDisabled()
    {
        Stop(withChildren: false);
        Clear(withChildren: false);
    }

    protected internal override void OnLateUpdate() => Step(Time.Delta);

    static void ForChildren(Transform parent, Action<ParticleSystem> action)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.Child(i);
            var system = child.GetComponent<ParticleSystem>();
            if (system.Exists()) action(system);
            ForChildren(child, action);
        }
    }
}
