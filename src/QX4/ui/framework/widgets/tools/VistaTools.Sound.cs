/// <summary>What interface parts need again and again.</summary>
public static partial class VistaTools
{
    const string SoundPreference = "Sound";
    const float Inaudible = 0.01f;

    static float mGlobalVolume = 1;
    static bool mLoaded;
    static AudioListener? mListener;

    /// <summary>Of all interface sounds, from 0 to 1. It is kept for the next start.</summary>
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

    /// <summary>Plays a clip once where the player listens; null when it can't be heard.</summary>
    public static AudioSource? PlaySound(AudioClip? clip, float volume = 1, float pitch = 1)
    {
        volume *= soundVolume;
        if (!clip.Exists() || !(volume > Inaudible)) return null;
        if (!IsListening(mListener)) mListener = WorldObject.FindComponents<AudioListener>().Find(IsListening);
        if (!mListener.Exists())
        {
            var camera = Camera.Main.OrNull() ?? WorldObject.FindComponent<Camera>();
            if (camera.Exists()) mListener = camera.WorldObject.AddComponent<AudioListener>();
        }

        if (!mListener.Exists() || !IsListening(mListener)) return null;
        var source = mListener.WorldObject.GetOrAddComponent<AudioSource>();
        (source.Positioned, source.Pitch) = (false, pitch);
        source.PlayOneShot(clip, volume);
        return source;
    }

    static bool IsListening(AudioListener? listener) => listener.Exists() && listener.Enabled && listener.WorldObject.ActiveInScene;

    [ResetState]
    static void Reset() => (mGlobalVolume, mLoaded, mListener) = (1, false, null);
}
