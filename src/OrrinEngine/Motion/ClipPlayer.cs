namespace OrrinEngine;

/// <summary>Plays keyframe clips on its object and the nodes below, one at a time. It runs after the frame's updates.</summary>
public sealed class ClipPlayer : SceneBehaviour
{
    static readonly List<ClipPlayer> playing = [];

    readonly List<ClipState> states = [];
    int sinceFrame;
    bool isFresh;

    /// <summary>The clip that <see cref="Play()"/> plays.</summary>
    [Stored] public AnimationClip? Clip { get; set; }

    /// <summary>Further clips, which are played by name.</summary>
    [Stored] public List<AnimationClip> Clips { get; set; } = [];

    /// <summary>Starts playing whenever it is enabled.</summary>
    [Stored] public bool PlaysOnEnable { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>The clip that was played last.</summary>
    public ClipState? Current { get; private set; }

    /// <summary>The clip with the given name; null if there is none.</summary>
    public ClipState? this[string name]
    {
        get
        {
            foreach (var state in states)
                if (state.Name == name)
                    return state;

            foreach (var clip in Clips)
                if (clip.Exists() && clip.Name == name)
                    return AddClip(clip, name);

            return Clip.Exists() && Clip.Name == name ? AddClip(Clip, name) : null;
        }
    }

    /// <summary>Adds a clip. It replaces an older one with the same name.</summary>
    public ClipState AddClip(AnimationClip clip, string? name = null)
    {
        name ??= clip.Name;
        states.RemoveAll(state => state.Name == name);
        var added = new ClipState(this, name, clip);
        states.Add(added);
        return added;
    }

    /// <summary>Plays the current clip from its start. False if there is none.</summary>
    public bool Play()
    {
        if (!Clip.Exists()) return false;
        var state = states.Find(state => ReferenceEquals(state.Clip, Clip)) ?? AddClip(Clip);
        return Play(state);
    }

    /// <summary>Plays a clip from its start. False if there is none with that name.</summary>
    public bool Play(string name) => this[name] is { } state && Play(state);

    /// <summary>Stops playing and keeps the current pose.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Applies the current clip's pose immediately instead of after the frame's updates.</summary>
    public void Sample() => Current?.Apply();

    internal static void Run()
    {
        for (var i = 0; i < playing.Count; i++)
        {
            var player = playing[i];
            if (player.IsPlaying) player.Advance();
        }

        playing.RemoveAll(static player => !player.IsPlaying);
    }

    protected internal override void OnEnabled()
    {
        if (PlaysOnEnable) Play();
    }

    protected internal override void OnDisabled() => Stop();

    [ResetState]
    static void Reset() => playing.Clear();

    bool Play(ClipState state)
    {
        if (!IsOn) return false;
        Current = state;
        state.Time = state.Speed < 0 ? state.Length : 0;
        sinceFrame = Time.FrameCount;
        IsPlaying = isFresh = true;
        if (!playing.Contains(this)) playing.Add(this);
        return true;
    }

    void Advance()
    {
        if (isFresh)
        {
            isFresh = false;
            Current!.CallFirstEvents();
            if (!IsPlaying || isFresh) return;
        }

        // The frame that starts a clip shows its first pose. An event at the end may start the next one.
        if (!Current!.Advance(sinceFrame == Time.FrameCount ? 0 : Time.Delta) && !isFresh) Stop();
    }
}
