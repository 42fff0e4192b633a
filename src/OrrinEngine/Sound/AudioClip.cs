namespace OrrinEngine;

/// <summary>A decoded sound. Any number of sources can play it at the same time.</summary>
public sealed class AudioClip : EngineObject
{
    readonly Lazy<Task<short[]>> samples;
    readonly int frames;

    /// <param name="samples">Interleaved 16-bit samples.</param>
    public AudioClip(short[] samples, int channels, int rate) : this(new Lazy<Task<short[]>>(Task.FromResult(samples)), samples.Length / channels, channels, rate) { }

    /// <summary>A sound that is still to be unpacked, at the latest when it is heard: playing it begins silently and joins in once it is there.</summary>
    internal AudioClip(Lazy<Task<short[]>> samples, int frames, int channels, int rate)
    {
        this.samples = samples;
        this.frames = frames;
        Channels = channels;
        Rate = rate;
    }

    /// <summary>Number of channels: 1 or 2.</summary>
    public int Channels { get; }

    /// <summary>Samples per second and channel.</summary>
    public int Rate { get; }

    /// <summary>Length in seconds at normal pitch.</summary>
    public float Length => (float)frames / Rate;

    internal short[]? Samples => samples.Value.IsCompletedSuccessfully ? samples.Value.Result : null;

    internal bool IsUnpacking => !samples.Value.IsCompleted;

    internal void Wait() => samples.Value.GetAwaiter().GetResult();

    /// <summary>Renders a part of the sound as the speakers would play it: stereo samples, left and right alternating.</summary>
    public async Task<float[]> Render(float from, float seconds, bool loop = false)
    {
        var mixer = new Mixer();
        mixer.Play(await samples.Value, this, from).Loop = loop;
        var heard = new float[(int)(seconds * Mixer.Rate) * 2];
        mixer.Fill(heard);
        return heard;
    }
}
