/*
 * Drives the recorder package through callbacks and keeps the recording state in static members.
 * Construct decides whether recording is supported and prepares the recorder, so it has to run
 * before a start can reach the package. StartRecord then leads through the permission check to
 * StartRecording, whose callback calls Begin, and StopRecord leads to SaveRecording once the
 * package has stopped. In the editor no recorder is created, and only the flag and the start time
 * change.
 */
using Zarn.GameFramework;

namespace Zarn;

/// <summary>Records the game's screen with the microphone. It is unavailable in builds without the recorder package.</summary>
public class ScreenRecordMgr : MonoSingleton<ScreenRecordMgr>
{
    const string Microphone = "android.permission.RECORD_AUDIO";

    /// <summary>The recorder that is in use.</summary>
    static IScreenRecorder? recorder;
    static float startTime;

    /// <summary>The screen recorder package; null on a desktop.</summary>
    public static IScreenRecorder? Package { get; set; }

    /// <summary>True if this build can record.</summary>
    public static bool ScreenRecordSupport { get; private set; } = true;

    /// <summary>
    /// Becomes true in Begin, after the package reports a successful start, and false after a
    /// successful stop. It is separate from the recorder's own IsRecording, which Cleanup checks.
    /// </summary>
    public static bool IsRecording { get; set; }

    /// <summary>Seconds since the recording began; undefined without a recording.</summary>
    [PublicApi] public static float RecordTime => (float)Time.RealSinceStartup - startTime;

    /// <summary>Starts recording. If necessary, it asks for permission to use the microphone first.</summary>
    [PublicApi]
    public static void StartRecord()
    {
        if (!ScreenRecordSupport || IsRecording) return;
        // The editor has no recorder whose callback could call Begin, so it is called directly.
        if (Host.IsEditor) Begin();
        else if (AndroidExt.HasUserAuthorizedPermission(Microphone)) StartRecording();
        else Android.ShowDialog(Text("AudioPermissionTitle"), Text("AudioPermissionMsg"), Text("Ok"), Text("Cancel"), cancelable: true, Answered);

        static string Text(string key) => LanguageManager.GetValue(key);

        static void Answered(int button)
        {
            // Any other result than the positive button counts as a refusal. Nothing was started
            // then, so only the music has to come back.
            if (button == Android.ButtonPositive) StartRecording();
            else ResumeMusic();
        }
    }

    /// <summary>
    /// Starts without checking support, permission or a running recording; StartRecord does that
    /// first. Without a recorder nothing happens and the callback doesn't run.
    /// </summary>
    public static void StartRecording() => recorder?.Start(error =>
    {
        if (error == null)
        {
            Begin();
            LogStatus("Started Recording");
        }
        else
        {
            LogStatus($"Start recording failed with error [{error}]");
            ResumeMusic();
        }
    });

    [PublicApi]
    public static void StopRecord()
    {
        if (!ScreenRecordSupport || !IsRecording) return;
        if (Host.IsEditor)
        {
            IsRecording = false;
            return;
        }

        recorder?.Stop(error =>
        {
            if (error != null)
            {
                LogStatus($"Failed with error: {error}");
                // IsRecording stays true after a failed stop, so StopRecord can be called again.
                return;
            }

            IsRecording = false;
            LogStatus("Stopped recording");
            // Saving has to wait for this callback, because the package saves the last recording.
            SaveRecording();
        });
    }

    public static void SaveRecording() =>
        recorder?.Save((path, error) => LogStatus(error == null ? $"Saved recording successfully :{path}" : $"Failed saving recording [{error}]"));

    public static void LogStatus(string message) => Log.Info($"[ScreenRecorder] : {message}");

    protected override void Construct()
    {
        WorldObject.Name = nameof(ScreenRecordMgr);
        Engine.Keep(WorldObject);
        // Decided before the recorder is created: outside the editor, support implies that Package
        // isn't null, which CreateVideoRecorder relies on.
        if (GameConfig.ChannelId is "harmony" or "downjoy" || (Package == null && !Host.IsEditor)) ScreenRecordSupport = false;
        if (!Host.IsEditor && ScreenRecordSupport) CreateVideoRecorder();
    }

    protected override void Release()
    {
        if (!Host.IsEditor && ScreenRecordSupport) Cleanup();
    }

    static void CreateVideoRecorder()
    {
        Cleanup();
        recorder = Package!;
        recorder.Prepare(useMicrophone: true, path =>
        {
            if (path != null) Log.Info($"File path: {path}");
        });
        LogStatus("Video Recorder Created");
    }

    static void Cleanup()
    {
        // Stops without a callback, so a recording that is cut off here isn't saved by this class.
        if (recorder is { IsRecording: true }) recorder.Stop(null);
        recorder?.Flush();
        recorder = null;
    }

    static void Begin() => (startTime, IsRecording) = ((float)Time.RealSinceStartup, true);

    /// <summary>Resumes the music, which a system dialog has stopped.</summary>
    static void ResumeMusic() => LunoEnvManager.Inst.Env.Run("""
        local music = BGMController
        if music and music._audioSource and not music._audioSource.IsPlaying then music:PlayInGameMusic() end
        """);

    [ResetState]
    static void Reset()
    {
        recorder = null;
        Package = null;
        ScreenRecordSupport = true;
        startTime = 0;
        IsRecording = false;
    }
}
