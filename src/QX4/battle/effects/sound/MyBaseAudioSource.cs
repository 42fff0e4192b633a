namespace Zarn;

/// <summary>A source of the <see cref="AudioManager"/>, which plays one clip repeatedly, at a position or attached to an object.</summary>
public class MyBaseAudioSource : SceneBehaviour
{
    /// <summary>Random numbers for sounds alone, so that they change nothing in the game.</summary>
    static readonly RandomSource playIds = new(1);

    Transform? target;
    bool isHeld; // by a pause

    public AudioSource audioSource { get; private set; }

    public bool IsActive => audioSource.IsPlaying;

    /// <summary>The id of the current or last sound.</summary>
    public int PlayID { get; private set; }

    /// <summary>The part of a path after the last "/".</summary>
    [PublicApi]
    public static string GetClipName(string clipPath) => clipPath[(clipPath.LastIndexOf('/') + 1)..];

    public void Init(string clipPath, AudioClip? clip)
    {
        audioSource = WorldObject.AddComponent<AudioSource>();
        audioSource.Clip = clip;
        audioSource.MinDistance = 0;
        audioSource.MaxDistance = AudioManager.MAX_DIS;
        RefreshPlayID();
    }

    public int PlayClip(float volume, Vector3 position)
    {
        target = null;
        Transform.Position = position;
        return Play(volume);
    }

    /// <summary>Plays the clip attached to an object.</summary>
    public int PlayClip(float volume, Transform target)
    {
        this.target = target;
        Transform.Position = target.Position;
        return Play(volume);
    }

    public void Stop()
    {
        audioSource.Stop();
        isHeld = false;
    }

    public void RefreshPlayID() => PlayID = playIds.Range(1, 2147483646);

    protected override void OnUpdate()
    {
        if (target.Exists()) Transform.Position = target.Position;
        if (TimeEx.IsPaused && IsActive)
        {
            audioSource.Pause();
            isHeld = true;
        }
        else if (!TimeEx.IsPaused && isHeld)
        {
            audioSource.Play();
            isHeld = false;
        }
    }

    int Play(float volume)
    {
        Stop(); // one that was paused would go on instead
        audioSource.Volume = volume;
        audioSource.Play();
        RefreshPlayID();
        return PlayID;
    }
}
