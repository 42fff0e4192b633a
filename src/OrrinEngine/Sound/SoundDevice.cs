using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrrinEngine;

/// <summary>The machine's speakers. Without any the game goes on silently.</summary>
[KeptState("It belongs to the audio device.")]
static unsafe class SoundDevice
{
    static readonly Mixer mixer = new();
    static AudioStream stream;

    public static void Start()
    {
        if (OperatingSystem.IsLinux()) QuietAlsa();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("There is no sound device: the game is silent.");
            return;
        }

        SoundStage.Output = mixer;
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    public static void Stop()
    {
        if (!Raylib.IsAudioDeviceReady()) return;
        SoundStage.Output = null;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Keeps the system's sound library from writing a page about each device that it misses.</summary>
    static void QuietAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    /// <summary>Runs on the device's own thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* piece, uint frames) => mixer.Fill(new Span<float>(piece, (int)frames * 2));
}
