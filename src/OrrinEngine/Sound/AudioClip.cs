namespace OrrinEngine;

/// <summary>A sound, ready to be played by any number of sources at once.</summary>
public sealed class AudioClip : EngineObject
{
    readonly Task<short[]> samples;
    readonly int frames;

    /// <param name="samples">Channels in turns, 16 bits each.</param>
    public AudioClip(short[] samples, int channels, int rate) : this(Task.FromResult(samples), samples.Length / channels, channels, rate) { }

    /// <summary>A sound that is still being unpacked: playing it begins silently and joins in once it is there.</summary>
    internal AudioClip(Task<short[]> samples, int frames, int channels, int rate) =>
        (this.samples, this.frames, Channels, Rate) = (samples, frames, channels, rate);

    /// <summary>1 or 2.</summary>
    public int Channels { get; }

    /// <summary>Samples a second, for each channel.</summary>
    public int Rate { get; }

    /// <summary>Seconds at normal pitch.</summary>
    public float Length => (float)frames / Rate;

    internal short[]? Samples => samples.IsCompletedSuccessfully ? samples.Result : null;

    internal bool IsUnpacking => !samples.IsCompleted;

    internal void Wait() => samples.GetAwaiter().GetResult();

    /// <summary>What the speakers get of it when nothing else plays: left and right in turns.</summary>
    public async Task<float[]> Render(float from, float seconds, bool loop = false)
    {
        var mixer = new Mixer();
        mixer.Add(new Voice(await samples, Channels, Rate) { From = from, Loop = loop });
        var heard = new float[(int)(seconds * Mixer.Rate) * 2];
        mixer.Fill(heard);
        return heard;
    }
}
