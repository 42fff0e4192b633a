namespace Zarn;

/// <summary>One cloud of a <see cref="CloudManager"/>. The clouds take turns in following the camera's distance.</summary>
public class CloudController : SceneBehaviour
{
    const int UsualFrames = 3;

    /// <summary>Frames from one turn of a cloud to its next.</summary>
    public static int OptimizeFrame = UsualFrames;

    /// <summary>Its opacity where it is whole.</summary>
    [Stored] public float maxAlpha = 0.8f;

    /// <summary>Its own tint; alpha is how thick it is now.</summary>
    [Stored] public Color color = Color.White;

    CloudSprite cloud;
    CloudManager manager;
    int recordCloudId;
    bool hasHadTurn;

    public static void SetOptimizeFrame(int optimizeFrame) => OptimizeFrame = optimizeFrame;

    /// <summary>Does nothing out of turn, or out of sight once it has some opacity: else it would come into the first picture late.</summary>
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
