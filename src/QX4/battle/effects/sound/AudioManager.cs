namespace Zarn;

/// <summary>Plays sounds in the world, with a limited number of sources for each clip, and voices. The audio listener is on its object.</summary>
public class AudioManager : MonoSingleton<AudioManager>
{
    /// <summary>Largest audible distance in metres.</summary>
    public const int MAX_DIS = 5000;

    /// <summary>The largest number of sources for one clip. Beyond that, a new sound replaces an older one.</summary>
    public const int SameFightingClipMaxCnt = 6;

    readonly Dictionary<string, AudioClip?> audioClipHt = [];
    readonly Dictionary<string, List<MyBaseAudioSource>> interruptibleAudioSourcePool = [];
    readonly Dictionary<string, int> lastPlayIndexDic = [];
    readonly Dictionary<string, MyBaseAudioSource> guiAudioSourcePool = [];

    public AudioSource commonVoiceAudioSource => field.Exists() ? field : field = AddVoice();

    [PublicApi] public AudioSource pilotVoiceAudioSource => field.Exists() ? field : field = AddVoice();

    /// <summary>Attaches the audio listener to a camera.</summary>
    [PublicApi]
    public void BindCamera(Transform camTrans) => Transform.SetParent(camTrans);

    /// <summary>Loads a clip, or takes it from the cache. A missing clip gives null and isn't loaded again.</summary>
    public AudioClip? GetAudioClip(string clipPath)
    {
        if (!audioClipHt.TryGetValue(clipPath, out var clip)) audioClipHt[clipPath] = clip = Loader.AudioClipLoader(clipPath);
        return clip;
    }

    public int PlayClip(string clipName, Vector3 position, float volume) => PlayClipInterrupt(clipName, position, volume);

    public int PlayClip(string clipName, Transform target, float volume) => PlayClipInterrupt(clipName, target, volume);

    /// <summary>Plays a clip and returns its play id, or -1 without a path.</summary>
    public int PlayClipInterrupt(string? clipPath, Vector3 position, float volume) =>
        GetInterruptAudioSource(clipPath).OrNull()?.PlayClip(volume, position) ?? -1;

    /// <inheritdoc cref="PlayClipInterrupt(string?, Vector3, float)"/>
    public int PlayClipInterrupt(string? clipPath, Transform target, float volume) =>
        GetInterruptAudioSource(clipPath).OrNull()?.PlayClip(volume, target) ?? -1;

    /// <summary>A source for a clip: an unused one, a new one, or one that is still playing, in turns.</summary>
    public MyBaseAudioSource? GetInterruptAudioSource(string? clipPath)
    {
        if (clipPath == null) return null;
        var sources = SourcesOf(clipPath);
        foreach (var source in sources)
            if (!source.IsActive)
                return source;

        if (sources.Count >= SameFightingClipMaxCnt)
            return sources[lastPlayIndexDic[clipPath] = (lastPlayIndexDic.GetValueOrDefault(clipPath) + 1) % sources.Count];

        return AddInterruptible(clipPath, sources);
    }

    /// <summary>Creates all sources that a clip may need, so that none is created in a fight.</summary>
    public void Prepare(string clipPath)
    {
        var sources = SourcesOf(clipPath);
        while (sources.Count < SameFightingClipMaxCnt) AddInterruptible(clipPath, sources);
    }

    /// <summary>Stops a sound. Does nothing if it has ended or its source plays another one.</summary>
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

    /// <summary>Plays a voice clip in addition to others.</summary>
    public void PlayVoiceOneShot(AudioClip? clip, float volume, VoiceType voiceType) => commonVoiceAudioSource.PlayOneShot(clip, volume);

    /// <summary>Stops all voices.</summary>
    public void StopVoice(VoiceType voiceType) => commonVoiceAudioSource.Stop();

    /// <summary>Plays a clip at the main camera, independent of the player's settings.</summary>
    [PublicApi]
    public void PlayeGUIClip(string clipPath)
    {
        var source = GetInterruptAudioSource(clipPath);
        if (source.Exists() && Camera.Main.OrNull() is { } camera) source.PlayClip(1, camera.Transform.Position);
    }

    [PublicApi]
    public MyBaseAudioSource? GetGUIAudioSource(string? clipPath)
    {
        if (clipPath == null) return null;
        if (!guiAudioSourcePool.TryGetValue(clipPath, out var source)) guiAudioSourcePool[clipPath] = source = AddSource(clipPath, clipPath);
        return source;
    }

    protected override void Construct() => WorldObject.Name = typeof(AudioManager).FullName!;

    protected override void Release()
    {
        audioClipHt.Clear();
        interruptibleAudioSourcePool.Clear();
        lastPlayIndexDic.Clear();
        guiAudioSourcePool.Clear();
    }

    List<MyBaseAudioSource> SourcesOf(string clipPath)
    {
        if (!interruptibleAudioSourcePool.TryGetValue(clipPath, out var sources)) interruptibleAudioSourcePool[clipPath] = sources = new(SameFightingClipMaxCnt);
        return sources;
    }

    MyBaseAudioSource AddInterruptible(string clipPath, List<MyBaseAudioSource> sources)
    {
        var added = AddSource(clipPath, clipPath + "_breakable");
        sources.Add(added);
        return added;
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
