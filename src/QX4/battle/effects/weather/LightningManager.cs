using System.Collections;

namespace Zarn;

/// <summary>Creates lightning every 5 to 14 seconds, with distant bolts, flickering daylight and thunder.</summary>
public class LightningManager : SceneBehaviour
{
    const float RisePerFrame = 0.22f;
    const float FallPerFrame = 0.14f;
    const float ThunderFadeSeconds = 1.5f;

    /// <summary>The range of the light's intensity in each step of a flicker.</summary>
    static readonly (float Min, float Max)[] flicker = [(1.8f, 2.2f), (1.2f, 1.4f), (2.8f, 3.5f), (1.2f, 1.4f), (1.6f, 2.2f), (1.1f, 1.8f), (1.1f, 1.8f)];

    /// <summary>The templates of the bolts, which deactivate themselves.</summary>
    [Stored] public List<WorldObject> LightningBolts = [];

    /// <summary>The largest number of bolts at once.</summary>
    [Stored] public int cntOnce = 2;

    // Seconds.
    [Stored] public float startDelay = 8;
    [Stored] public float LightningFlashLength;

    // The peak of a strike only decides how long it takes to rise and to fall.
    [Stored] public float MinIntensity = 1;
    [Stored] public float MaxIntensity = 1.5f;

    [Stored] public AudioSource? SoundComponent;
    [Stored] public AudioClip?[] ThunderClips = new AudioClip?[5];

    /// <summary>The path of the object with the <see cref="Overcast"/> that flickers.</summary>
    [Stored] public string mainLightPath = "";

    readonly Dictionary<int, List<WorldObject>> lightingBoltPool = [];
    Overcast? mainLight;
    float restIntensity;
    LookRandom random;
    int count;
    int nextLightningTime = 5;
    float lastLightningTime;
    bool lightning;
    Vector3 lightningPosition = new(0, 3000, 0);

    protected override void OnCreated()
    {
        random = new LookRandom(InstanceId + Time.FrameCount);
        Messenger.AddListener("GameOver", OnGameOver);
    }

    protected override void OnDestroyed() => Messenger.RemoveListener("GameOver", OnGameOver);

    protected override void OnStart()
    {
        if (mainLightPath != "") mainLight = WorldObject.Find(mainLightPath).OrNull()?.GetComponent<Overcast>();
        restIntensity = mainLight.OrNull()?.Intensity ?? 1;
        lastLightningTime = Time.Now + startDelay;
    }

    protected override void OnUpdate()
    {
        if (BattleManager.IsGameOver || Time.Now - lastLightningTime <= 1) return;
        lastLightningTime = Time.Now;
        LightningInvoke();
    }

    /// <summary>A random whole number from min up to, but not including, max.</summary>
    int Draw(int min, int max) => Math.Min((int)random.Range(min, max), max - 1);

    void LightningInvoke()
    {
        if (++count != nextLightningTime) return;
        nextLightningTime = count + Draw(5, 15);
        if (!lightning && LightningBolts.Count > 0) StartRoutine(Lightning());
    }

    IEnumerator Lightning()
    {
        lightning = true;
        StartRoutine(LightningOnce());
        if (mainLight.Exists()) StartRoutine(AffectLight(mainLight));

        var (intensity, peak) = (0f, random.Range(MinIntensity, MaxIntensity));
        for (; intensity < peak; intensity += RisePerFrame) yield return null;
        PlayThunderSound();
        yield return new WaitSeconds(LightningFlashLength);
        for (; intensity > 0; intensity -= FallPerFrame) yield return null;
        lightning = false;
    }

    /// <summary>Shows several bolts one after another. Each gets a slice of the view's width to itself.</summary>
    IEnumerator LightningOnce()
    {
        var bolts = RandomIndexList();
        var slices = Enumerable.Range(0, bolts.Count).ToList();
        foreach (var bolt in bolts)
        {
            var slice = slices[Draw(0, slices.Count)];
            slices.Remove(slice);
            RandomPosition(new Vector3((slice + random.Value) / bolts.Count, random.Range(0.5f, 1), Draw(10_000, 12_000)));
            ShowBolt(bolt);
            yield return new WaitSeconds(random.Range(0.1f, 0.3f));
        }
    }

    List<int> RandomIndexList()
    {
        var (indices, count) = (Enumerable.Range(0, LightningBolts.Count).ToList(), Draw(1, cntOnce + 1));
        while (indices.Count > count) indices.RemoveAt(Draw(0, indices.Count));
        return indices;
    }

    void RandomPosition(Vector3 viewportPoint)
    {
        if (CameraManager.Exist && CameraManager.Inst.CurrentCamera.OrNull() is { } camera)
            lightningPosition = camera.ViewportToWorldPoint(viewportPoint) with { Y = random.Range(2000, 2500) };
    }

    void ShowBolt(int index)
    {
        lightingBoltPool.TryAdd(index, []);
        var pool = lightingBoltPool[index];
        if (pool.Find(bolt => !bolt.ActiveSelf).OrNull() is { } spare)
        {
            spare.Transform.Position = lightningPosition;
            spare.SetActive(true);
        }
        else
        {
            pool.Add(Engine.Instantiate(LightningBolts[index], lightningPosition, Quaternion.Identity));
        }
    }

    IEnumerator AffectLight(Overcast light)
    {
        foreach (var (min, max) in flicker)
        {
            light.Intensity = random.Range(min, max);
            yield return new WaitSeconds(random.Range(0.05f, 0.1f));
        }

        light.Intensity = restIntensity;
    }

    void PlayThunderSound()
    {
        var volume = ProfileProxyCache.LocalSettings_SoundVolume;
        if (volume > 0 && ThunderClips.Length > 0) SoundComponent.OrNull()?.PlayOneShot(ThunderClips[Draw(0, ThunderClips.Length)], volume);
    }

    void OnGameOver()
    {
        StopRoutines();
        mainLight.OrNull()?.Intensity = restIntensity;
        if (SoundComponent.Exists()) StartRoutine(FadeOutSound(SoundComponent));
    }

    static IEnumerator FadeOutSound(AudioSource source)
    {
        var (volume, start) = (source.Volume, Time.RealSinceStartup);
        while (source.Volume > 0)
        {
            yield return null;
            source.Volume = volume * (1 - Mathx.Clamp01((float)(Time.RealSinceStartup - start) / ThunderFadeSeconds));
        }
    }
}
