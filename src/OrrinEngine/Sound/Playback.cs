namespace OrrinEngine;

/// <summary>One playing of a clip. Its position follows the real-time clock; a voice makes it heard. Ended ones are reused.</summary>
sealed class Playback
{
    /// <summary>A sound that starts at most this late is still played from its beginning, so that no shot loses its attack.</summary>
    const double Lateness = 0.1;

    [KeptState("They have ended.")]
    static readonly Stack<Playback> unused = new(Enumerable.Range(0, 256).Select(_ => new Playback())); // enough for 40 planes and their missiles

    AudioClip clip = null!;
    float volume;
    double since;
    double from;
    Voice? voice;

    /// <summary>
    /// True while the sound can't begin, because its samples are still being decoded or a long frame delays it. It does not end before it was heard.
    /// </summary>
    bool isWaiting;

    public AudioClip Clip => clip;

    public bool Loop
    {
        get;
        set
        {
            if (field == value) return;
            Hold();
            field = value;
        }
    }

    public bool IsPaused { get; private set; }

    public float Pitch
    {
        get;
        set
        {
            if (field == value) return;
            Hold();
            field = Math.Max(value, 0);
        }
    }

    /// <summary>Playback position in seconds.</summary>
    public double Position
    {
        get
        {
            var position = IsPaused || isWaiting ? from : from + (Time.RealSinceStartup - since) * Pitch;
            return Loop ? position % clip.Length : Math.Min(position, clip.Length);
        }
        set
        {
            Silence();
            (from, since) = (Math.Clamp(value, 0, clip.Length), Time.RealSinceStartup);
        }
    }

    public bool IsOver => !Loop && Position >= clip.Length;

    /// <summary>Plays a clip from its beginning.</summary>
    public static Playback Start(AudioClip clip, float volume, float pitch, bool loop = false)
    {
        var playback = unused.Count > 0 ? unused.Pop() : new Playback();
        playback.clip = clip;
        playback.volume = volume;
        playback.Pitch = pitch;
        playback.Loop = loop;
        (playback.from, playback.since) = (0, Time.RealSinceStartup);
        (playback.IsPaused, playback.isWaiting) = (false, SoundStage.Output != null);
        return playback;
    }

    /// <summary>Fades out what is heard of it. The caller has to forget it, because it is reused for the next sound.</summary>
    public void End()
    {
        Silence();
        Release();
    }

    /// <summary>When it has played to its end, the caller has to forget it.</summary>
    public bool EndIfOver()
    {
        if (!IsOver) return false;
        Release(); // the speakers lag behind: the voice still has to play its last samples
        return true;
    }

    public void Pause()
    {
        Hold();
        IsPaused = true;
        Silence();
    }

    public void Resume()
    {
        since = Time.RealSinceStartup;
        IsPaused = false;
    }

    /// <summary>Fades out what is heard of it, and leaves the voice to the mixer.</summary>
    public void Silence()
    {
        if (voice != null) voice.IsEnding = voice.IsFree = true;
        voice = null;
    }

    /// <param name="output">Null while no listener exists.</param>
    public void Update(Mixer? output, Vector2 loudness)
    {
        if (IsPaused) return;
        if (isWaiting && (output == null || !clip.IsUnpacking)) StopWaiting();
        if (output == null)
        {
            Silence(); // a device that comes back gets a new voice
            return;
        }

        if (voice == null && clip.Samples is { } samples)
        {
            var isLate = Time.RealSinceStartup - since > Lateness;
            voice = output.Play(samples, clip, isLate ? Position : from);
        }

        if (voice == null) return;
        voice.Pitch = Pitch;
        voice.Loop = Loop;
        voice.Loudness = (loudness.X * volume, loudness.Y * volume);
    }

    void StopWaiting()
    {
        isWaiting = false;
        if (Time.RealSinceStartup - since > Lateness) since = Time.RealSinceStartup;
    }

    void Release()
    {
        if (voice != null) voice.IsFree = true;
        (voice, clip) = (null, null!);
        unused.Push(this);
    }

    /// <summary>Restarts the time measurement from the present position.</summary>
    void Hold() => (from, since) = (Position, Time.RealSinceStartup);
}
