using System.Diagnostics;

namespace SoundMaker;

/// <summary>WAV in and out; OGG Vorbis and speech through command line tools (packages vorbis-tools and flite).</summary>
static class Files
{
    public static void WriteWav(string path, double[][] ch)
    {
        using var w = new BinaryWriter(File.Create(path));
        int n = ch[0].Length, c = ch.Length, bytes = n * c * 4;
        w.Write("RIFF"u8);
        w.Write(36 + bytes);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)3);
        w.Write((short)c);
        w.Write(Dsp.Rate);
        w.Write(Dsp.Rate * c * 4);
        w.Write((short)(c * 4));
        w.Write((short)32);
        w.Write("data"u8);
        w.Write(bytes);
        for (int i = 0; i < n; i++)
            foreach (var s in ch)
                w.Write((float)s[i]);
    }

    public static double[][] ReadWav(string path)
    {
        var b = File.ReadAllBytes(path);
        int at = 12, c = 1, bits = 16, format = 1;
        while (at + 8 <= b.Length)
        {
            string id = System.Text.Encoding.ASCII.GetString(b, at, 4);
            int size = BitConverter.ToInt32(b, at + 4);
            at += 8;
            if (id == "fmt ")
            {
                format = BitConverter.ToInt16(b, at);
                c = BitConverter.ToInt16(b, at + 2);
                bits = BitConverter.ToInt16(b, at + 14);
            }
            if (id == "data")
            {
                size = Math.Min(size < 0 ? int.MaxValue : size, b.Length - at);
                int n = size / (bits / 8) / c;
                var y = new double[c][];
                for (int k = 0; k < c; k++)
                    y[k] = new double[n];
                for (int i = 0; i < n; i++)
                    for (int k = 0; k < c; k++)
                    {
                        int p = at + (i * c + k) * bits / 8;
                        y[k][i] = format == 3 ? BitConverter.ToSingle(b, p) : BitConverter.ToInt16(b, p) / 32768.0;
                    }
                return y;
            }
            at += size + (size & 1);
        }
        throw new InvalidDataException(path + " holds no sound");
    }

    public static void Encode(string wav, string ogg, double quality, int serial) =>
        Run("oggenc", "-Q", "-q", quality.ToString("0.0"), "-s", serial.ToString(), "-o", ogg, wav);

    public static double[][] Decode(string ogg)
    {
        string wav = Path.GetTempFileName();
        try
        {
            Run("oggdec", "-Q", "-b", "16", "-o", wav, ogg);
            return ReadWav(wav);
        }
        finally { File.Delete(wav); }
    }

    /// <summary>A sentence as spoken by the synthesiser, and its sample rate.</summary>
    public static (double[][] sound, int rate) Speech(string text, string voice)
    {
        string wav = Path.GetTempFileName();
        try
        {
            Run("flite", "-voice", voice, "--setf", "duration_stretch=0.95", "-t", text, "-o", wav);
            return (ReadWav(wav), BitConverter.ToInt32(File.ReadAllBytes(wav), 24));
        }
        finally { File.Delete(wav); }
    }

    static void Run(string tool, params string[] arguments)
    {
        using var p = Process.Start(new ProcessStartInfo(tool, arguments)) ?? throw new InvalidOperationException(tool + " does not start");
        p.WaitForExit();
        if (p.ExitCode != 0)
            throw new InvalidOperationException($"{tool} failed with code {p.ExitCode}");
    }
}
