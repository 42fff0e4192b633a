namespace OrrinEngine;

/// <summary>
/// Plays sounds from its object's place. Playing and position follow the real-time clock, whether or not anything can be
/// heard. Switched off or on an inactive object it is silent, and stays so.
/// </summary>
public sealed class AudioSource : SceneBehaviour
{
    readonly List<(Playback Playback, float Pitch)> oneShots = [];
    Playback? main;

    [Stored] public AudioClip? Clip { get; set; }

    [Stored] public float Volume { get; set; } = 1;

    /// <summary>Playback speed, which also changes the pitch; 1 plays the clip as recorded.</summary>
    [Stored] public float Pitch { get; set; } = 1;

    [Stored] public bool Mute { get; set; }

    [Stored] public bool Loop { get; set; }

    /// <summary>While it plays, all sources that are not speech are quieter.</summary>
    [Stored] public bool IsSpeech { get; set; }

    /// <summary>Heard from its place; false sounds the same everywhere.</summary>
    [Stored] public bool Positioned { get; set; } = true;

    /// <summary>Up to here it is at its full volume.</summary>
    [Stored] public float MinDistance { get; set; }

    /// <summary>From here on it is silent; the volume falls evenly on the way.</summary>
    [Stored] public float MaxDistance { get; set; } = 5000;

    /// <summary>The clip, or a one-shot, is on its way; not while paused.</summary>
    public bool IsPlaying => main is { IsPaused: false, IsOver: false } || oneShots.Exists(static shot => !shot.Playback.IsOver);

    /// <summary>Seconds into the clip.</summary>
    public float Time
    {
        get => (float)(main?.Position ?? 0);
        set
        {
            if (main != null) main.Position = value;
        }
    }

    /// <summary>Plays the clip from its beginning, or goes on where it was paused.</summary>
    public void Play()
    {
        if (main is { IsPaused: true } && main.Clip == Clip)
        {
            main.Resume();
            return;
        }

        main?.Silence();
        main = IsOn && Clip.Exists() ? new Playback(Clip) { Loop = Loop, Pitch = Pitch } : null;
        SoundStage.Add(this);
    }

    public void Pause() => main?.Pause();

    /// <summary>Ends the clip and all one-shots.</summary>
    public void Stop()
    {
        main?.Silence();
        main = null;
        foreach (var shot in oneShots) shot.Playback.Silence();
        oneShots.Clear();
    }

    /// <summary>Plays a clip once, over whatever else this source plays.</summary>
    /// <param name="pitch">Of this one-shot alone; the source's own pitch is applied too.</param>
    public void PlayOneShot(AudioClip? clip, float volume = 1, float pitch = 1)
    {
        if (!IsOn || !clip.Exists()) return;
        oneShots.Add((new Playback(clip, volume) { Pitch = Pitch * pitch }, pitch));
        SoundStage.Add(this);
    }

    /// <summary>Plays a clip once at a point of the world, on an object of its own that goes afterwards.</summary>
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
        if (main is { IsOver: true }) main = null;
        oneShots.RemoveAll(static shot => shot.Playback.IsOver);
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
