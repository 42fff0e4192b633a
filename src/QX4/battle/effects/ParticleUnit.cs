namespace Zarn;

/// <summary>A particle effect that scripts can play by name while it is enabled.</summary>
public class ParticleUnit : SceneBehaviour
{
    static readonly Dictionary<string, string> sounds = new() { ["GoldHelmetParticle"] = "PerchanceGoldHelmet", ["NewCoat"] = "GotNewCoat" };
    static readonly List<ParticleUnit> list = [];

    [Stored] public string unitName = "";

    /// <summary>Distinguishes effects with the same name.</summary>
    [Stored] public int subIndex;

    /// <summary>Plays only when a script starts it. When off, it plays whenever it is enabled.</summary>
    [Stored] public bool manualCtrl = true;

    /// <summary>Only used by scripts. It doesn't change the particles.</summary>
    [Stored] public float ParticleScale = 1;

    public List<ParticleSystem> particles = [];

    Action? onEnd;

    public bool IsPlaying => particles.Exists(static system => system.Exists() && system.IsPlaying);

    /// <summary>The effect with this name and index. If there are several, it is the one that was enabled first.</summary>
    public static ParticleUnit? GetUnit(string name, int index) => list.Find(unit => unit.Exists() && unit.unitName == name && unit.subIndex == index);

    public static bool Exist(string name, int index) => GetUnit(name, index).Exists();

    public static bool Play(string name, Action? CallBack) => Play(name, 0, CallBack);

    public static bool Play(string name, int index, Action? CallBack) => GetUnit(name, index).OrNull()?.Play(CallBack) ?? false;

    public static bool Stop(string name, int index) => GetUnit(name, index).OrNull()?.Stop() ?? false;

    /// <summary>The effect's duration in seconds; -1 if it doesn't end by itself, and 0 if there is none with that name.</summary>
    [PublicApi]
    public static float ParticleDuration(string name, int index)
    {
        var longest = 0f;
        foreach (var system in GetUnit(name, index).OrNull()?.FindSystems() ?? [])
        {
            if (!system.Emits) continue;
            if (system.Loop || system.Variation > 0) return -1;
            longest = MathF.Max(longest, system.StartDelay + MathF.Max(system.Rate > 0 ? system.Duration : 0, system.StartLifetime));
        }

        return longest;
    }

    /// <summary>Plays the effect from the beginning. False if it has no particle systems.</summary>
    /// <param name="CallBack">Called once when the effect is over or stopped. Null keeps the one that is waiting.</param>
    public bool Play(Action? CallBack)
    {
        if (!Stop()) return false;
        foreach (var system in particles)
        {
            if (system.GetComponent<UIParticleSystem>().OrNull() is { } graphic) graphic.Play(); // a page draws it only while it knows that it plays
            else system.Play();
        }

        PlayAudio();
        this.onEnd = CallBack ?? this.onEnd;
        return true;
    }

    /// <summary>Stops emitting; living particles stay. False if there are no particle systems.</summary>
    public bool Stop()
    {
        particles.RemoveAll(static system => !system.Exists());
        foreach (var system in particles) system.Stop();
        return particles.Count > 0;
    }

    public void PlayAudio()
    {
        if (sounds.TryGetValue(unitName, out var sound)) UnitsAudioHelper.PlayUIClip(sound);
    }

    [PublicApi]
    public void SetParticleScale(float scale)
    {
        if (particles.Count == 0) particles = FindSystems();
        ParticleScale = scale;
    }

    protected override void OnCreated() => particles = FindSystems();

    protected override void OnEnabled()
    {
        if (manualCtrl) Stop();
        else Play(null);
        list.Add(this);
    }

    protected override void OnDisabled()
    {
        Stop();
        list.Remove(this);
    }

    protected override void OnUpdate()
    {
        if (onEnd is not { } callBack || IsPlaying) return;
        onEnd = null;
        callBack();
    }

    [ResetState]
    static void Reset() => list.Clear();

    List<ParticleSystem> FindSystems() => [.. WorldObject.GetComponentsInChildren<ParticleSystem>()];
}
