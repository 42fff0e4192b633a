namespace Zarn;

/// <summary>A cloud of a <see cref="CloudManager"/>. The clouds are updated in turn, a few each frame.</summary>
public class CloudController : SceneBehaviour
{
    const int UsualFrames = 3;

    /// <summary>Number of frames between two updates of a cloud.</summary>
    public static int OptimizeFrame = UsualFrames;

    /// <summary>The cloud's largest opacity.</summary>
    [Stored] public float maxAlpha = 0.8f;

    /// <summary>The cloud's own tint; alpha is the current opacity.</summary>
    [Stored] public Color color = Color.White;

    CloudSprite cloud;
    CloudManager manager;
    int recordCloudId;
    bool hasHadTurn;

    public static void SetOptimizeFrame(int optimizeFrame) => OptimizeFrame = optimizeFrame;

    /// <summary>
    /// Updates the cloud if it is its turn. Invisible clouds are skipped once they have an opacity, so that they don't appear late in the first
    /// frame.
    /// </summary>
    public void DoUpdate(Transform? camTrans, int frameCount)
    {
        var frames = Math.Max(OptimizeFrame, 1);
        if (recordCloudId % frames != frameCount % frames) return;
        if ((hasHadTurn && !cloud.IsVisible) || !camTrans.Exists() || !cloud.Enabled) return;

        hasHadTurn = true;
        color.A = maxAlpha * CloudManager.OpacityAt(Vector3.DistanceSquared(Transform.Position, camTrans.Position)) * manager.uniMaxAlpha;
        cloud.Color = color * manager.CloudColor.WithAlpha(1);
    }

    protected override void OnCreated()
    {
        cloud = GetComponent<CloudSprite>()!;
        manager = WorldObject.GetComponentInParent<CloudManager>(includeInactive: true)!;
    }

    protected override void OnEnabled() => manager.AddCloud(this);

    protected override void OnDisabled() => manager.RemoveCloud(this);

    protected override void OnStart()
    {
        color.A = 0;
        cloud.Color = color;
        recordCloudId = CloudManager.CloundId;
    }

    [ResetState]
    static void Reset() => OptimizeFrame = UsualFrames;
}
