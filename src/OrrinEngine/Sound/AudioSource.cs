namespace OrrinEngine;

/// <summary>
/// Plays sounds at its object's position. Playback follows the real-time clock, with or without a sound device. Disabling the source or its object
/// stops all its sounds.
/// </summary>
public sealed class AudioSource : SceneBehaviour
{
    readonly List<(Playback Playback, float Pitch)> oneShots = new(4);
    Playback? main;

    [Stored] public AudioClip? Clip { get; set; }

    [Stored] public float Volume { get; set; } = 1;

    /// <summary>Playback speed, which also changes the pitch; 1 plays the clip as recorded.</summary>
    [Stored] public float Pitch { get; set; } = 1;

    [Stored] public bool Mute { get; set; }

    [Stored] public bool Loop { get; set; }

    /// <summary>Marks speech. While it plays, all other sources are quieter.</summary>
    [Stored] public bool IsSpeech { get; set; }

    /// <summary>3D sound. When off, distance and direction have no effect.</summary>
    [Stored] public bool Positioned { get; set; } = true;

    /// <summary>Distance in metres up to which the sound has its full volume.</summary>
    [Stored] public float MinDistance { get; set; }

    /// <summary>Distance in metres at which the sound becomes silent. The volume falls linearly in between.</summary>
    [Stored] public float MaxDistance { get; set; } = 5000;

    /// <summary>True while the clip or a one-shot plays; false while paused.</summary>
    public bool IsPlaying => main is { IsPaused: false, IsOver: false } || oneShots.Exists(static shot => !shot.Playback.IsOver);

    /// <summary>Playback position in seconds.</summary>
    public float Time
    {
        get => (float)(main?.Position ?? 0);
        set
        {
            if (main != null) main.Position = value;
        }
    }

    /// <summary>Plays the clip from its beginning, or resumes it after a pause.</summary>
    public void Play()
    {
        if (main is { IsPaused: true } && main.Clip == Clip)
        {
            main.Resume();
            return;
        }

        main?.End();
        main = IsOn && Clip.Exists() ? Playback.Start(Clip, volume: 1, Pitch, Loop) : null;
        SoundStage.Add(this);
    }

    public void Pause() => main?.Pause();

    /// <summary>Stops the clip and all one-shots.</summary>
    public void Stop()
    {
        main?.End();
        main = null;
        foreach (var shot in oneShots) shot.Playback.End();
        oneShots.Clear();
    }

    /// <summary>Plays a clip once, in addition to whatever else this source plays.</summary>
    /// <param name="pitch">The pitch of this one-shot alone. The source's own pitch is applied too.</param>
    public void PlayOneShot(AudioClip? clip, float volume = 1, float pitch = 1)
    {
        if (!IsOn || !clip.Exists()) return;
        oneShots.Add((Playback.Start(clip, volume, Pitch * pitch), pitch));
        SoundStage.Add(this);
    }

    /// <summary>Plays a clip once at a position, on a temporary object.</summary>
    public static AudioSource PlayAt(AudioClip clip, Vector3 position, float volume = 1)
    {
        var place = new WorldObject(clip.Name);
        place.Transform.Position = position;
        var source = place.AddComponent<AudioSource>();
        source.PlayOneShot(clip, volume);
        Engine.Destroy(place, clip.Length);
        return source;
    }

    protected internal override void OnDisabled() => Stop();

    /// <summary>Brings what is heard in line with the settings. False when nothing plays any more.</summary>
    internal bool Step(Mixer? output)
    {
        if (main != null && main.EndIfOver()) main = null;
        for (var i = oneShots.Count - 1; i >= 0; i--)
            if (oneShots[i].Playback.EndIfOver())
                oneShots.RemoveAt(i);

        if (main == null && oneShots.Count == 0) return false;

        var loudness = Mute ? Vector2.Zero : Volume * Hearing.Loudness(this) * (IsSpeech ? 1 : SoundStage.BesidesSpeech);
        if (main != null)
        {
            (main.Loop, main.Pitch) = (Loop, Pitch);
            main.Update(output, loudness);
        }

        foreach (var (shot, pitch) in oneShots)
        {
            shot.Pitch = Pitch * pitch;
            shot.Update(output, loudness);
        }

        return true;
    }
}
