namespace Zarn;

/// <summary>
/// Plays the sounds of the world, a few at a time of each clip, and voices. The ears are on its object.
/// </summary>
public class AudioManager : MonoSingleton<AudioManager>
{
    /// <summary>Farther away, in metres, nothing is heard.</summary>
    public const int MAX_DIS = 5000;

    /// <summary>When this many sources play a clip, its next sound takes the place of an older one.</summary>
    public const int SameFightingClipMaxCnt = 6;

    readonly Dictionary<string, AudioClip?> audioClip_ht = [];
    readonly Dictionary<string, List<MyBaseAudioSource>> interruptibleAudioSourcePool = [];
    readonly Dictionary<string, int> lastPlayIndexDic = [];
    readonly Dictionary<string, MyBaseAudioSource> guiAudioSourcePool = [];

    public AudioSource commonVoiceAudioSource => field.Exists() ? field : field = AddVoice();

    public AudioSource pilotVoiceAudioSource => field.Exists() ? field : field = AddVoice();

    /// <summary>Lets the ears travel with a camera.</summary>
    public void BindCamera(Transform camTrans) => Transform.SetParent(camTrans);

    /// <summary>Loads a clip once; a missing one is none from then on.</summary>
    public AudioClip? GetAudioClip(string clipPath)
    {
        if (!audioClip_ht.TryGetValue(clipPath, out var clip)) audioClip_ht[clipPath] = clip = Loader.AudioClipLoader(clipPath);
        return clip;
    }

    public int PlayClip(string clipName, Vector3 position, float volume) => PlayClipInterrupt(clipName, position, volume);

    public int PlayClip(string clipName, Transform target, float volume) => PlayClipInterrupt(clipName, target, volume);

    /// <summary>Gives the play id, or -1 without a path.</summary>
    public int PlayClipInterrupt(string? clipPath, Vector3 position, float volume) =>
        GetInterruptAudioSource(clipPath).OrNull()?.PlayClip(volume, position) ?? -1;

    /// <inheritdoc cref="PlayClipInterrupt(string?, Vector3, float)"/>
    public int PlayClipInterrupt(string? clipPath, Transform target, float volume) =>
        GetInterruptAudioSource(clipPath).OrNull()?.PlayClip(volume, target) ?? -1;

    /// <summary>A source of the clip that is free, a new one, or in turns one that still plays.</summary>
    public MyBaseAudioSource? GetInterruptAudioSource(string? clipPath)
    {
        if (clipPath == null) return null;
        if (!interruptibleAudioSourcePool.TryGetValue(clipPath, out var sources)) interruptibleAudioSourcePool[clipPath] = sources = [];
        foreach (var source in sources)
            if (!source.IsActive)
                return source;

        if (sources.Count >= SameFightingClipMaxCnt)
            return sources[lastPlayIndexDic[clipPath] = (lastPlayIndexDic.GetValueOrDefault(clipPath) + 1) % sources.Count];

        var added = AddSource(clipPath, clipPath + "_breakable");
        sources.Add(added);
        return added;
    }

    /// <summary>Does nothing when the sound is over or its source plays another one.</summary>
    public void StopClip(int playID)
    {
        foreach (var sources in interruptibleAudioSourcePool.Values)
            foreach (var source in sources)
                if (source.PlayID == playID)
                {
                    source.Stop();
                    return;
                }
    }

    public List<MyBaseAudioSource> GetAudioSourceList(List<int> playIDList) =>
        [.. interruptibleAudioSourcePool.Values.SelectMany(sources => sources).Where(source => playIDList.Contains(source.PlayID))];

    /// <summary>Speaks, over whoever else speaks.</summary>
    public void PlayVoiceOneShot(AudioClip? clip, float volume, VoiceType voiceType) => commonVoiceAudioSource.PlayOneShot(clip, volume);

    /// <summary>Ends all voices.</summary>
    public void StopVoice(VoiceType voiceType) => commonVoiceAudioSource.Stop();

    /// <summary>Plays a clip at the main camera, whatever the player's settings are.</summary>
    public void PlayeGUIClip(string clipPath)
    {
        var source = GetInterruptAudioSource(clipPath);
        if (source.Exists() && Camera.Main.OrNull() is { } camera) source.PlayClip(1, camera.Transform.Position);
    }

    public MyBaseAudioSource? GetGUIAudioSource(string? clipPath)
    {
        if (clipPath == null) return null;
        if (!guiAudioSourcePool.TryGetValue(clipPath, out var source)) guiAudioSourcePool[clipPath] = source = AddSource(clipPath, clipPath);
        return source;
    }

    protected override void Construct() => WorldObject.Name = typeof(AudioManager).FullName!;

    protected override void Release()
    {
        audioClip_ht.Clear();
        interruptibleAudioSourcePool.Clear();
        lastPlayIndexDic.Clear();
        guiAudioSourcePool.Clear();
    }

    MyBaseAudioSource AddSource(string clipPath, string name)
    {
        var source = new WorldObject(name, Transform).AddComponent<MyBaseAudioSource>();
        source.Init(clipPath, GetAudioClip(clipPath));
        return source;
    }

    AudioSource AddVoice()
    {
        var source = WorldObject.AddComponent<AudioSource>();
        (source.Positioned, source.IsSpeech) = (false, true);
        return source;
    }
}
