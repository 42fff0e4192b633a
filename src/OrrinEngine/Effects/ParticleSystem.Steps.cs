/*
 * Advances the particles in time and turns them into sprites. Step moves the living ones, lets
 * EmitDue add new ones while the system runs, then fits the box. The living particles fill the
 * first count places of the array, in no fixed order. Add stores each in local or world space, and
 * AddTo brings local ones into the world only for drawing.
 */
namespace OrrinEngine;

// births, movement and pictures of the particles
public sealed partial class ParticleSystem
{
    void Step(float delta)
    {
        // Play clears hasMoved, so a jump to the starting place emits no trail.
        var moved = hasMoved ? Transform.Position - lastPosition : Vector3.Zero;
        // Old particles move before new ones are added, because Add itself moves each new one
        // through the rest of the step; the other order would move those twice.
        MoveAll(delta);
        if (isRunning) EmitDue(delta, moved);
        (lastPosition, hasMoved) = (Transform.Position, true);
        FitBox();
    }

    void EmitDue(float delta, Vector3 moved)
    {
        var before = clock;
        clock += delta;
        if (clock <= 0 || !Emits || !Loop && before >= Duration) return;

        // The clock starts at minus the delay, so the step that takes it above 0 fires the burst.
        // A loop fires it again when the clock passes a multiple of Duration.
        var begins = before <= 0 || Loop && (int)(clock / Duration) > (int)(before / Duration);
        if (begins)
            for (var i = 0; i < Burst; i++) Add(share: 1, delta);

        // each comes at its own moment of the frame and at the place where the object was then
        var due = Rate * delta + RatePerMetre * moved.Length();
        if (!(due <= MaxCount)) due = MaxCount; // after a huge jump the float counter below would never arrive
        // With owed 0.25 and due 2.5, next takes the values 0.75 and 1.75: two particles, born at
        // 30 and 70 % of the step, and 0.75 stays owed.
        for (var next = 1 - owed; next <= due; next++) Add(next / due, delta, moved);
        owed = (owed + due) % 1;
    }

    /// <summary>
    /// Reserves room for as many particles as will live at once, so that the list need not grow in flight. A system that only emits on request gets
    /// its limit. This happens when it is first enabled; call it before that for an effect whose first use must not allocate.
    /// </summary>
    public void MakeRoom()
    {
        const float fastest = 600; // metres a second
        const int mostOnRequest = 128;
        const int least = 24; // the rate of a small flame may rise later
        var most = (int)MathF.Min(MaxCount, MathF.Max(least, (Rate + RatePerMetre * fastest) * StartLifetime * (1 + Variation) + Burst + 1));
        if (Rate + RatePerMetre + Burst == 0) most = Math.Min(MaxCount, mostOnRequest);
        if (most > particles.Length) Array.Resize(ref particles, most);
    }

    /// <param name="share">The share of the frame that had passed when the particle appeared.</param>
    void Add(float share, float delta, Vector3 moved = default)
    {
        if (count >= MaxCount) return;
        if (count == particles.Length) Array.Resize(ref particles, Math.Min(MaxCount, Math.Max(16, count * 2)));

        var place = new Vector3(random.Range(-1, 1), random.Range(-1, 1), random.Range(-1, 1)) * Reach;
        var velocity = WithinSpread() * random.Around(StartSpeed, Variation);
        var size = random.Around(StartSize, Variation);
        if (InWorld)
        {
            var pose = Transform.LocalToWorld;
            // The pose is that of the step's end, so a particle born at share 0.25 of a 4 m move
            // is put 3 m back.
            place = Vector3.Transform(place, pose) - moved * (1 - share);
            velocity = Vector3.TransformNormal(velocity, pose);
            // Emit passes a delta of 0, which must not become a divisor.
            if (delta > 0) velocity += moved / delta * Inherit;
            size *= Transform.LossyScale.X;
        }

        var lifetime = random.Around(StartLifetime, Variation);
        particles[count] = new Particle
        {
            Position = place,
            Velocity = velocity,
            Rotation = Spin > 0 ? random.Range(0, 360) : 0,
            Spin = random.Range(-Spin, Spin),
            StartSize = size,
            StartColor = StartColor,
            LifeLeft = lifetime,
            StartLife = lifetime,
            Kind = (int)(random.Value * 4096),
        };
        // Needed even when share is 1 and no time is left, because Move is what sets Size.
        Move(ref particles[count++], delta * (1 - share), Drift(), Pull(), MathF.Exp(-Drag * delta * (1 - share)));
    }

    /// <summary>A direction in the object's space, evenly spread over the cone.</summary>
    Vector3 WithinSpread()
    {
        // Slices of a sphere with equal height have equal area, so z is drawn evenly from
        // cos(Spread) to 1; an evenly drawn angle would crowd the axis. A spread of 60 degrees
        // gives 0.5 to 1.
        var z = 1 - random.Value * (1 - MathF.Cos(Spread * Mathx.DegToRad));
        var (sin, cos) = MathF.SinCos(random.Value * MathF.Tau);
        var aside = MathF.Sqrt(MathF.Max(0, 1 - z * z));
        return new Vector3(aside * cos, aside * sin, z);
    }

    void MoveAll(float delta)
    {
        var drift = Drift();
        var pull = Pull();
        var kept = MathF.Exp(-Drag * delta);
        // Runs backwards, so that the last particle, which fills a dead one's place, has already
        // been moved in this step.
        for (var i = count - 1; i >= 0; i--)
        {
            Move(ref particles[i], delta, drift, pull, kept);
            if (particles[i].LifeLeft <= 0) particles[i] = particles[--count];
        }
    }

    void Move(ref Particle particle, float delta, Vector3 drift, Vector3 pull, float kept)
    {
        particle.LifeLeft -= delta;
        particle.Velocity = particle.Velocity * kept + pull * delta;
        // Drift is added here and not stored in the velocity, so drag doesn't slow it.
        particle.Position += (particle.Velocity + drift) * delta;
        particle.Rotation += particle.Spin * delta;
        particle.Size = particle.StartSize * (SizeOverLife?.Evaluate(particle.Progress) ?? 1);
    }

    Vector3 Drift() => InWorld && Velocity != Vector3.Zero ? Transform.TransformDirection(Velocity) : Velocity;

    Vector3 Pull()
    {
        var pull = new Vector3(0, -Gravity, 0);
        // Gravity points down in the world, so for particles in local space it is turned into the
        // object's axes.
        return InWorld || Gravity == 0 ? pull : Transform.InverseTransformDirection(pull);
    }

    void FitBox()
    {
        box = Bounds.Empty;
        if (!IsDrawn) return;
        var (largest, drift) = (0f, Drift().Length());
        foreach (ref readonly var particle in Particles)
        {
            box.Add(particle.Position);
            // The box encloses only the heads, so the streak's length is added to reach the tails.
            largest = MathF.Max(largest, Streak == 0 ? particle.Size : particle.Size + (particle.Velocity.Length() + drift) * Streak);
        }

        if (count > 0) box = box.Grown(largest);
    }

    protected override void AddTo(SpriteBatch batch)
    {
        var pose = InWorld ? Matrix4x4.Identity : Transform.LocalToWorld;
        var scale = InWorld ? 1 : Transform.LossyScale.X;
        var drift = Drift();
        foreach (ref readonly var particle in Particles)
        {
            var place = Vector3.Transform(particle.Position, pose);
            var look = new SpriteLook(AreaOf(particle), ColorOf(particle), Heat > 0 ? Heat * MathF.Exp(-particle.Age * Cooling) : 0, Light);
            var size = particle.Size * scale / 2;
            if (Streak == 0)
                batch.Add(place, size, particle.Rotation * Mathx.DegToRad, look);
            else
                AddStreak(batch, place, Vector3.TransformNormal(particle.Velocity + drift, pose) * Streak, size, look);
        }
    }

    static void AddStreak(SpriteBatch batch, Vector3 head, Vector3 way, float width, in SpriteLook look)
    {
        var along = Mathx.Normalize(way);
        batch.AddRibbon(new RibbonPoint(head - way, along, width, Color.White.WithAlpha(0)), new RibbonPoint(head, along, width, Color.White), look);
    }

    Rect AreaOf(in Particle particle)
    {
        switch (Shape)
        {
            case ParticleShape.Smoke: return SoftSprites.Smoke(particle.Kind);
            case ParticleShape.Glow: return SoftSprites.Glow;
            case ParticleShape.Star: return SoftSprites.Star;
        }

        var frames = Columns * Rows;
        var frame = FrameOverLife == null ? particle.Kind % frames : FrameAt(particle.Progress);
        var size = new Vector2(1f / Columns, 1f / Rows);
        // Frames count from the top, but the area's rows from the bottom: with 4 columns and 2
        // rows, frame 5 starts at (0.25, 0).
        return new Rect(new Vector2(frame % Columns, Rows - 1 - frame / Columns) * size, size);
    }
}
