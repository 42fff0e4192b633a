using System.Buffers.Binary;
using Raylib_cs;

namespace OrrinEngine;

/// <summary>
/// Reads Ogg Vorbis files. Length and channels are known at once; the samples are unpacked in the background. Without a sound device that waits until
/// somebody needs them.
/// </summary>
sealed class AudioClipReader() : AssetReader<AudioClip>(".ogg")
{
    /// <summary>The offset in a page's header at which it says how many samples there are up to the page's end.</summary>
    const int PageEnd = 6;

    static AudioClipReader() => Raylib.SetTraceLogLevel(TraceLogLevel.None);

    protected override AudioClip Read(AssetFile file)
    {
        var bytes = file.ReadBytes();
        var format = bytes.AsSpan().IndexOf("\u0001vorbis"u8);
        var lastPage = bytes.AsSpan().LastIndexOf("OggS"u8);
        if (format < 0 || bytes.Length < Math.Max(format + 16, lastPage + PageEnd + sizeof(long)))
            throw new InvalidDataException("This is no Ogg Vorbis sound.");

        var channels = bytes[format + 11];
        var rate = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(format + 12));
        var frames = BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(lastPage + PageEnd));
        if (channels is not (1 or 2) || rate <= 0 || frames is <= 0 or > int.MaxValue / 2)
            throw new InvalidDataException($"{channels} channels at {rate} Hz can't be played.");

        var samples = new Lazy<Task<short[]>>(() => Task.Run(() =>
        {
            try
            {
                return Unpack(bytes);
            }
            catch (InvalidDataException error)
            {
                Log.Error($"{file}: {error.Message}");
                throw;
            }
        }));
        if (SoundStage.Output != null) _ = samples.Value;
        return new AudioClip(samples, (int)frames, channels, rate);
    }

    protected override void Complete(AudioClip asset) => asset.Wait();

    static unsafe short[] Unpack(byte[] file)
    {
        OggPages.Verify(file);
        VorbisComments.Verify(OggPages.ReadContent(file, skip: 1));
        Raylib.SetTraceLogLevel(TraceLogLevel.None); // it would write a line for each file
        var wave = Raylib.LoadWaveFromMemory(".ogg", file);
        if (wave.Data == null) throw new InvalidDataException("The sound is damaged and stays silent.");
        var samples = new ReadOnlySpan<short>(wave.Data, (int)(wave.SampleCount * wave.Channels)).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
