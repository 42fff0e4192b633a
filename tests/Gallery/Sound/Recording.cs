using System.Text;

namespace Gallery.Sound;

/// <summary>What the speakers would get of one clip.</summary>
static class Recording
{
    public const int Rate = 44100;

    /// <summary>A sound this long is a loop or music: its end and its beginning show whether they join.</summary>
    const float LongestWhole = 9;

    const int SecondsAroundSeam = 3;

    /// <summary>Left and right in turns.</summary>
    public static Task<float[]> Of(AudioClip clip)
    {
        var isLong = clip.Length > LongestWhole;
        return isLong ? clip.Render(clip.Length - SecondsAroundSeam, 2 * SecondsAroundSeam, loop: true) : clip.Render(0, clip.Length);
    }

    public static void Save(string path, float[] samples)
    {
        const int headerSize = 36, channels = 2, bits = 16, bytesPerFrame = channels * bits / 8;
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        file.Write(headerSize + samples.Length * bits / 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(Rate);
        file.Write(Rate * bytesPerFrame);
        file.Write((short)bytesPerFrame);
        file.Write((short)bits);
        file.Write("data"u8);
        file.Write(samples.Length * bits / 8);
        foreach (var sample in samples) file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}
