using System.Collections;

/// <summary>Draws the <see cref="ParticleSystem"/> on its object as a graphic, so that it is sorted, clipped and scaled with the page.</summary>
public class UIParticleSystem : Graphic
{
    static readonly Dictionary<string, List<UIParticleSystem>> uiParticles = [];

    [Stored] public bool AutoPlay = true;
    [Stored] public AutoPlayMode PlayMode;

    /// <summary>Number of particles per emission with <see cref="AutoPlayMode.Customize"/>.</summary>
    [Stored] public int Count = 1;

    /// <summary>Seconds between those emissions, if the system loops.</summary>
    [Stored] public float Intervals = 0.3f;

    [Stored] public int MaxParticleCount = 15;

    /// <summary>Uses the particles' own colours. When off, the graphic's colour is mixed in.</summary>
    [Stored] public bool m_UseParticleColor = true;

    /// <summary>Weight of the graphic's colour in that mixture, and its opacity.</summary>
    [Stored] public float BlendRatio = 1;

    /// <summary>Runs in real time, also while the game is paused.</summary>
    [Stored] public bool IgnoreTimeScale;

    /// <summary>The particles' texture, if there is no material. Without a material, no separate draw call is needed.</summary>
    [Stored] public Texture? Texture;

    ParticleSystem? particles;
    Routine? emitting;
    Routine? timer;

    public enum State : byte { Play = 0, Stop = 1 }

    public State state { get; private set; }

    /// <summary>The name by which scripts play and stop this system and all others with the same name.</summary>
    [Stored]
    public string Id
    {
        get;
        set
        {
            UnRegister();
            field = value;
            if (IsOn) Register();
        }
    } = "";

    /// <summary>Duration of the last timed playback in seconds.</summary>
    public float Duration { get; private set; }

    public bool Looping => particles.Exists() && particles.Loop;

    public override Texture? MainTexture => (Material.OrNull()?.Texture).OrNull() ?? Texture;

    bool RunsUnscaled => IgnoreTimeScale && Time.Scale < 0.01f;

    /// <returns>Always false.</returns>
    public static bool PlayByID(string ID) => ForEach(ID, static effect => effect.Play());

    /// <returns>Always false.</returns>
    public static bool StopByID(string ID) => ForEach(ID, static effect => effect.Stop(Clear: false));

    public static float OverlayBlendMode(float basePixel, float blendPixel) =>
        basePixel < 0.5f ? 2 * basePixel * blendPixel : 1 - 2 * (1 - basePixel) * (1 - blendPixel);

    /// <param name="color1">The graphic's colour.</param>
    /// <param name="color2">The particle's colour. Its alpha is not used.</param>
    public Color Blend(Color color1, Color color2) =>
        Color.Lerp(new Color(OverlayBlendMode(color1.R, color2.R), OverlayBlendMode(color1.G, color2.G), OverlayBlendMode(color1.B, color2.B), 0), color1, BlendRatio);

    /// <summary>Initialises the particle system. False if there is none.</summary>
    public bool Initialize()
    {
        if (!particles.Exists()) particles = GetComponent<ParticleSystem>();
        if (!particles.Exists()) return false;
        particles.IsDrawn = false;
        particles.PlaysAtStart = false;
        particles.MaxCount = Math.Min(particles.MaxCount, MaxParticleCount);
        return true;
    }

    /// <summary>Plays without a time limit, and cancels that of an earlier call.</summary>
    public void Play()
    {
        if (!Initialize()) return;
        CancelRoutines();
        state = State.Play;
        if (RunsUnscaled) particles!.Simulate(Time.UnscaledDelta, restart: true);
        else if (PlayMode == AutoPlayMode.Default) particles!.Play();
        else if (IsOn) emitting = StartRoutine(Emit(particles!));
    }

    /// <summary>Plays for some seconds of game time.</summary>
    public void Play(float duration)
    {
        Duration = duration;
        Play();
        if (IsOn) timer = StartRoutine(StopAfter(duration));
    }

    public void Stop(bool Clear)
    {
        CancelRoutines();
        Hide();
        if (!particles.Exists()) return;
        particles.Stop(withChildren: false);
        if (Clear) particles.Clear(withChildren: false);
    }

    public void Register()
    {
        if (string.IsNullOrEmpty(Id)) return;
        uiParticles.TryAdd(Id, []);
        uiParticles[Id].Add(this);
    }

    public void UnRegister()
    {
        if (!string.IsNullOrEmpty(Id)) uiParticles.GetValueOrDefault(Id)?.Remove(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RaycastTarget = false;
        if (!Initialize()) Enabled = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Register();
        if (AutoPlay) Play();
        else Stop(Clear: false);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        UnRegister();
        Stop(Clear: true);
    }

    protected override void OnUpdate()
    {
        if (state != State.Play || !particles.Exists()) return;
        MarkVerticesDirty(); // the canvas builds no mesh for what is off screen
        if (RunsUnscaled) particles.Simulate(Time.UnscaledDelta, withChildren: false);
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (state != State.Play || !particles.Exists()) return;
        var toLocal = particles.InWorld ? Transform.WorldToLocal : Matrix4x4.Identity;
        var sizeToLocal = particles.InWorld ? 1 / Transform.LossyScale.X : 1;
        foreach (ref readonly var particle in particles.Particles)
        {
            var center = Vector3.Transform(particle.Position, toLocal) with { Z = 0 };
            var (sin, cos) = MathF.SinCos(-particle.Rotation * Mathx.DegToRad);
            var half = particle.Size * sizeToLocal / 2;
            var (right, up) = (new Vector3(cos, sin, 0) * half, new Vector3(-sin, cos, 0) * half);
            var own = particles.ColorOf(particle);
            var color = m_UseParticleColor ? own : Blend(Color, own);
            var uv = FrameOf(particles, particle.Progress);
            mesh.AddQuad(
            [
                new UiVertex(center - right - up, color, uv.Min),
                new UiVertex(center - right + up, color, new Vector2(uv.Min.X, uv.Max.Y)),
                new UiVertex(center + right + up, color, uv.Max),
                new UiVertex(center + right - up, color, new Vector2(uv.Max.X, uv.Min.Y)),
            ]);
        }
    }

    /// <summary>A cell of the texture sheet. Row 0 is at the bottom.</summary>
    static Rect FrameOf(ParticleSystem system, float progress)
    {
        var (frame, size) = (system.FrameAt(progress), new Vector2(1f / system.Columns, 1f / system.Rows));
        return new Rect(new Vector2(frame % system.Columns, frame / system.Columns) * size, size);
    }

    static bool ForEach(string id, Action<UIParticleSystem> action)
    {
        if (!string.IsNullOrEmpty(id)) uiParticles.GetValueOrDefault(id)?.ForEach(action);
        return false;
    }

    IEnumerator Emit(ParticleSystem system)
    {
        do
        {
            system.Emit(Count);
            yield return Yielders.GetWaitForSeconds(system.Loop ? Intervals : system.Duration);
        }
        while (system.Loop);

        Hide();
    }

    IEnumerator StopAfter(float seconds)
    {
        yield return Yielders.GetWaitForSeconds(seconds);
        Stop(Clear: false);
    }

    void Hide()
    {
        state = State.Stop;
        MarkVerticesDirty();
    }

    void CancelRoutines()
    {
        emitting?.Stop();
        timer?.Stop();
    }

    [ResetState]
    static void Reset() => uiParticles.Clear();
}
