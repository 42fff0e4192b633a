using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrrinEngine;

/// <summary>
/// The machine's speakers. Without any the game goes on silently, and a thread of its own looks for some: at the start there may be none yet,
/// and later the sound server can end or restart.
/// </summary>
[KeptState("It belongs to the audio device.")]
static unsafe class SoundDevice
{
    /// <summary>The library's pan rule plays a centred stream at 0.6875 of its volume.</summary>
    const float FullVolume = 1 / 0.6875f;

    /// <summary>
    /// How much sound PulseAudio or PipeWire keeps in store for us. By default it is 11 to 19 ms, and a garbage collection or a busy machine then
    /// leaves gaps.
    /// </summary>
    const string StoredMilliseconds = "60";

    /// <summary>A device that has asked for no sound in so many checks in a row is gone.</summary>
    const int ChecksToLose = 3;

    static readonly TimeSpan checkInterval = TimeSpan.FromSeconds(1);

    /// <summary>Closing never returns when the sound server has ended. The player who closes the window waits only this long.</summary>
    static readonly TimeSpan patienceAtEnd = TimeSpan.FromSeconds(0.5);

    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    static readonly Mixer mixer = new();
    static readonly ManualResetEventSlim isEnding = new();
    static readonly Thread watch = new(Watch) { IsBackground = true, Name = "Sound device" };
    static AudioStream stream;
    static volatile bool hasAsked;

    public static void Start()
    {
        if (OperatingSystem.IsLinux())
        {
            QuietAlsa();
            SetEnvironment("PULSE_LATENCY_MSEC", StoredMilliseconds, overwrite: 0);
        }

        if (!Open()) Log.Warning("There is no sound device: the game is silent.");
        watch.Start();
    }

    public static void Stop()
    {
        isEnding.Set();
        if (watch.Join(patienceAtEnd)) Close(patienceAtEnd);
    }

    static void Watch()
    {
        for (var silentChecks = 0; !isEnding.Wait(checkInterval);)
        {
            silentChecks = hasAsked ? 0 : silentChecks + 1;
            hasAsked = false;
            if (silentChecks < ChecksToLose) continue;
            silentChecks = 0;
            if (stream.Buffer != 0) Log.Warning("The sound device is gone: the game is silent until there is one again.");
            Close(patience);
            if (Open()) Log.Info("A sound device was found.");
        }
    }

    static bool Open()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return false;
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        if (stream.Buffer == 0) return false; // after a device whose closing never returned, the library always says that it is ready
        Raylib.SetAudioStreamVolume(stream, FullVolume);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        SoundStage.Output = mixer;
        return true;
    }

    static void Close(TimeSpan patience)
    {
        SoundStage.Output = null;
        mixer.Clear();
        if (stream.Buffer == 0) return;
        var old = stream;
        stream = default;
        var closing = new Thread(CloseOld) { IsBackground = true };
        closing.Start();
        closing.Join(patience);

        void CloseOld()
        {
            Raylib.UnloadAudioStream(old);
            Raylib.CloseAudioDevice();
        }
    }

    /// <summary>Keeps the system's sound library from writing a page about each device that it misses.</summary>
    static void QuietAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    /// <summary>Native libraries don't see what <see cref="Environment"/> sets.</summary>
    [DllImport("libc", EntryPoint = "setenv")]
    static extern int SetEnvironment(string name, string value, int overwrite);

    /// <summary>Fills the device's buffer. Runs on the device's own thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* piece, uint frames)
    {
        hasAsked = true;
        mixer.Fill(new Span<float>(piece, (int)frames * 2));
    }
}
