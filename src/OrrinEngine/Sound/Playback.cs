namespace OrrinEngine;

/// <summary>One playing of a clip. Its position follows the real-time clock; a voice makes it heard.</summary>
sealed class Playback(AudioClip clip, float volume = 1)
{
    /// <summary>A sound that starts at most this late is still played from its beginning, so that no shot loses its attack.</summary>
    const double Lateness = 0.1;

    double since = Time.RealSinceStartup;
    double from;
    Voice? voice;

    /// <summary>
    /// True while the sound can't begin, because its samples are still being decoded or a long frame delays it. It does not end before it was heard.
    /// </summary>
    bool isWaiting = SoundStage.Output != null;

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
    } = 1;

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

    /// <summary>Fades the sound out.</summary>
    public void Silence()
    {
        if (voice != null) voice.IsEnding = true;
        voice = null;
    }

    /// <param name="output">None while nobody listens.</param>
    public void Update(Mixer? output, Vector2 loudness)
    {
        if (IsPaused) return;
        if (isWaiting && (output == null || !clip.IsUnpacking)) StopWaiting();
        if (output == null)
        {
            Silence(); // a device that comes back gets a new voice
            return;
        }

        if (voice == null && clip.Samples is { } samples) output.Add(voice = Begin(samples));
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

    Voice Begin(short[] samples)
    {
        var isLate = Time.RealSinceStartup - since > Lateness;
        return new Voice(samples, clip.Channels, clip.Rate) { From = isLate ? Position : from };
    }

    /// <summary>Restarts the time measurement from the present position.</summary>
    void Hold() => (from, since) = (Position, Time.RealSinceStartup);
}
