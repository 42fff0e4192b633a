/// <summary>Helpers for interface code.</summary>
public static partial class VistaTools
{
    const string SoundPreference = "Sound";
    const float Inaudible = 0.01f;

    static float mGlobalVolume = 1;
    static bool mLoaded;
    static AudioListener? mListener;
    static AudioSource? mSource;

    /// <summary>Volume of widget sounds from 0 to 1. It is saved for the next start.</summary>
    public static float soundVolume
    {
        get
        {
            if (mLoaded) return mGlobalVolume;
            mLoaded = true;
            return mGlobalVolume = Preferences.GetFloat(SoundPreference, 1);
        }
        set
        {
            if (soundVolume == value) return;
            mGlobalVolume = value;
            Preferences.SetFloat(SoundPreference, value);
        }
    }

    /// <summary>Plays a widget sound at the player's volume for buttons; null if it is inaudible.</summary>
    public static AudioSource? PlaySound(AudioClip? clip, float volume = 1, float pitch = 1) => PlayCue(clip, volume * soundVolume, pitch);

    /// <summary>
    /// Plays a clip once at the listener's position; null if it is inaudible. Use it for information in a battle, such as warnings, hits and results:
    /// it is audible even if buttons are muted.
    /// </summary>
    public static AudioSource? PlayCue(AudioClip? clip, float volume = 1, float pitch = 1)
    {
        if (!clip.Exists() || !(volume > Inaudible) || FindCueSource().OrNull() is not { } source) return null;
        source.PlayOneShot(clip, volume, pitch);
        return source;
    }

    /// <summary>The source at the listener, created when there is a new one; null if nobody listens.</summary>
    public static AudioSource? FindCueSource()
    {
        if (!IsListening(mListener)) mListener = WorldObject.FindComponents<AudioListener>().Find(IsListening);
        if (!mListener.Exists())
        {
            var camera = Camera.Main.OrNull() ?? WorldObject.FindComponent<Camera>();
            if (camera.Exists()) mListener = camera.WorldObject.AddComponent<AudioListener>();
        }

        if (!mListener.Exists() || !IsListening(mListener)) return null;
        if (!mSource.Exists() || mSource.WorldObject != mListener.WorldObject)
        {
            mSource = mListener.WorldObject.AddComponent<AudioSource>(); // voices on the same object have their own, and may be cut off
            mSource.Positioned = false;
        }

        return mSource;
    }

    static bool IsListening(AudioListener? listener) => listener.Exists() && listener.Enabled && listener.WorldObject.ActiveInScene;

    [ResetState]
    static void Reset()
    {
        mGlobalVolume = 1;
        mLoaded = false;
        mListener = null;
        mSource = null;
    }
}
