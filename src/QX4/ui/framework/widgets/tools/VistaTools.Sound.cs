/// <summary>What interface parts need again and again.</summary>
public static partial class VistaTools
{
    const string SoundPreference = "Sound";
    const float Inaudible = 0.01f;

    static float mGlobalVolume = 1;
    static bool mLoaded;
    static AudioListener? mListener;
    static AudioSource? mSource;

    /// <summary>Of the sounds that widgets make, from 0 to 1. It is kept for the next start.</summary>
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

    /// <summary>Lets a widget be heard, as loud as the player wants buttons to be; null when it can't be heard.</summary>
    public static AudioSource? PlaySound(AudioClip? clip, float volume = 1, float pitch = 1) => PlayCue(clip, volume * soundVolume, pitch);

    /// <summary>
    /// Plays a clip once where the player listens; null when it can't be heard. For what a battle has to tell, such as warnings,
    /// hits and results: they are heard even when buttons are silent.
    /// </summary>
    public static AudioSource? PlayCue(AudioClip? clip, float volume = 1, float pitch = 1)
    {
        if (!clip.Exists() || !(volume > Inaudible)) return null;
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

        mSource.PlayOneShot(clip, volume, pitch);
        return mSource;
    }

    static bool IsListening(AudioListener? listener) => listener.Exists() && listener.Enabled && listener.WorldObject.ActiveInScene;

    [ResetState]
    static void Reset() => (mGlobalVolume, mLoaded, mListener, mSource) = (1, false, null, null);
}
