namespace Zarn;

/// <summary>Fades the clouds below its object by their distance from the camera.</summary>
public class CloudManager : SceneBehaviour
{
    // Squared metres from the camera: beyond the first a cloud is gone, from the second to the third it is whole, nearer it thins out.
    public static int ShowDis;
    public static int StandDis;
    public static int UnShowDis;

    static int cloudId;

    readonly List<CloudController> clouds = new(800);

    /// <summary>The tint of all clouds.</summary>
    [Stored] public Color CloudColor = Color.White;

    /// <summary>Factor on the opacity of all clouds.</summary>
    [Stored] public float uniMaxAlpha = 1;

    /// <summary>The next cloud's number. Each access increases it.</summary>
    public static int CloundId => ++cloudId;

    /// <summary>The opacity at a distance, from 0 to 1.</summary>
    public static float OpacityAt(float squaredDistance) =>
        Math.Clamp(MathF.Min(squaredDistance / UnShowDis, (ShowDis - squaredDistance) / (ShowDis - StandDis)), 0, 1);

    public void AddCloud(CloudController cloud) => clouds.Add(cloud);

    public void RemoveCloud(CloudController cloud) => clouds.Remove(cloud);

    protected override void OnStart() => cloudId = 0;

    protected override void OnUpdate()
    {
        if (EffectView.Camera.OrNull() is not { } camera) return;
        foreach (var cloud in clouds) cloud.DoUpdate(camera.Transform, Time.FrameCount);
    }

    static CloudManager() => Reset();

    [ResetState]
    static void Reset()
    {
        ShowDis = 18000 * 18000;
        StandDis = 12000 * 12000;
        UnShowDis = 500 * 500;
        cloudId = 0;
    }
}
