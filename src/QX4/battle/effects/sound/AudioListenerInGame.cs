/*
 * Keeps the audio listener, which sits on the AudioManager's object, at the pose of the current
 * camera. Construct looks the listener up once and remembers its position, OnLateUpdate moves it
 * each frame, and Release puts it back. FadeOut lowers the global listener volume in a routine,
 * and Release restores that too.
 */
using System.Collections;

namespace Zarn;

/// <summary>Moves the audio listener to the battle's current camera.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class AudioListenerInGame : MonoSingleton<AudioListenerInGame>
{
    const float FadeSeconds = 1;

    AudioListener? audioListener;
    Vector3 audioListenerInitPosition;
    float? volumeBeforeFade; // the player's own setting

    [PublicApi]
    public void SwitchAudioListener(bool enable)
    {
        if (audioListener.Exists()) audioListener.Enabled = enable;
    }

    /// <summary>Fades all sound out within a second. The next battle is audible again.</summary>
    public void FadeOut() => StartRoutine(FadeOut_ienum());

    protected override void Construct()
    {
        audioListener = AudioManager.Inst.GetComponent<AudioListener>();
        if (audioListener.Exists()) audioListenerInitPosition = audioListener.Transform.Position;
    }

    protected override void Release()
    {
        // The volume is static and outlives this object, so a fade would otherwise carry on into
        // the next battle. Without a fade this changes nothing.
        AudioListener.Volume = volumeBeforeFade ?? AudioListener.Volume;
        if (audioListener.Exists()) audioListener.Transform.SetPose(audioListenerInitPosition, Quaternion.Identity);
    }

    protected override void OnLateUpdate()
    {
        if (!CameraManager.Exist || CameraManager.Inst.CurrentCamera.OrNull() is not { } camera) return;
        var eye = camera.Transform;
        Transform.SetPose(eye.Position, eye.Rotation);
        if (audioListener.Exists()) audioListener.Transform.SetPose(eye.Position, eye.Rotation);
    }

    IEnumerator FadeOut_ienum()
    {
        // Only the first fade stores the volume; a second call would otherwise take a half-faded
        // value for the player's setting.
        var full = volumeBeforeFade ??= AudioListener.Volume;
        var start = Time.RealSinceStartup;
        while (Time.RealSinceStartup - start is var passed && passed < FadeSeconds)
        {
            // With full at 0.8, a quarter of a second gives 0.6. Real time keeps this independent
            // of game time.
            AudioListener.Volume = full * (1 - (float)passed / FadeSeconds);
            yield return null;
        }
    }
}
