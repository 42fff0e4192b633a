namespace Zarn;

/// <summary>
/// The contrail of a wing tip. It draws the last metres of the tip's path, with the same length at any speed, and is thicker while the player
/// accelerates.
/// </summary>
[ExecutionOrder(StepOrder.Camera + 50)] // after the plane has moved
public partial class TrailRender : SceneBehaviour
{
    static readonly PropertyId alphaId = "_Alpha";

    const int FramesCount = 30;
    const float TrailLen = 67.08f; // metres
    const float MinStep = 1; // metres between remembered places
    const float LineWidthStart = 0.25f;
    const float LineWidthEnd = 1;

    // Where along the way the line has its points: 10 is its end.
    static readonly float[] playerFreshPoints = [0, 0.15f, 0.45f, 0.75f, 1.05f, 1.5f, 2.1f, 2.7f, 3.3f, 3.9f, 4.5f, 5.1f, 5.7f, 6.3f, 6.9f, 7.5f, 8.1f, 10];
    static readonly float[] robotFreshPoints = [0, 0.75f, 2.1f, 3.9f, 5.7f, 7.5f, 8.1f, 10];

    readonly Vector3[] framePositions = new Vector3[FramesCount];
    Vector3[] linePoints = [];
    float[] samples = robotFreshPoints;
    int nowFramesIndex; // the newest
    float speedPro = 1; // remembered places for each unit of the samples

    LineRenderer? lineRenderer;
    Transform? pointTargets;
    TrailRender? otherTRender;
    TakeOffAndLandController? tolCtrl;
    TrailType trailType;
    bool isPlayer;

    public enum TrailType
    {
        TL = 0,
        TR = 1,
    }

    /// <summary>The material; by default soft vapour.</summary>
    [Stored] public Material? lineMaterial;

    /// <summary>Speed with which both contrails of a plane approach each other; <see cref="toCenterPro"/> is the limit.</summary>
    [Stored] public float curvePro = 0.35f;
    [Stored] public float toCenterPro = 0.25f;

    /// <summary>Hides the contrail.</summary>
    public bool isAutoPilot { get; set; }

    Vector3 Newest => framePositions[nowFramesIndex];

    bool IsHidden => isAutoPilot || (BattleManager.Exist && BattleManager.Inst.IsInMovie) || (tolCtrl.Exists() && tolCtrl.InControlling);

    /// <summary>Initialises the contrail at the node to which it is attached.</summary>
    /// <param name="isPlayer">True for the contrail of the player's own plane. It has more points and shows how he flies.</param>
    public void Init(bool isPlayer)
    {
        (this.isPlayer, samples) = (isPlayer, isPlayer ? playerFreshPoints : robotFreshPoints);
        pointTargets = Transform.Parent!;
        trailType = pointTargets.Name == "TL" ? TrailType.TL : TrailType.TR;
        tolCtrl = WorldObject.GetComponentInParent<TakeOffAndLandController>(includeInactive: true);
        linePoints = new Vector3[samples.Length];
        lineRenderer = WorldObject.AddComponent<LineRenderer>();
        lineRenderer.SharedMaterial = lineMaterial.OrNull() ?? SoftSprites.Material;
        (lineRenderer.StartWidth, lineRenderer.EndWidth) = (LineWidthStart, LineWidthEnd);
        if (isPlayer) Listen();
        ForgetWay();
        Paint(curAlphaScale);
    }

    [PublicApi]
    public void delay2EnableLineRender()
    {
        if (lineRenderer.Exists()) lineRenderer.Enabled = true;
    }

    protected override void OnEnabled()
    {
        if (!lineRenderer.Exists()) return;
        lineRenderer.Enabled = true;
        ForgetWay();
    }

    protected override void OnDisabled()
    {
        if (!lineRenderer.Exists()) return;
        lineRenderer.Enabled = false;
        lineRenderer.Values.SetFloat(alphaId, 0.5f); // on the renderer, because all contrails share one material
        if (pointTargets.Exists()) ForgetWay();
    }

    protected override void OnDestroyed()
    {
        if (isPlayer) StopListening();
    }

    protected override void OnLateUpdate()
    {
        if (!lineRenderer.Exists()) return;
        FreshPoints(pointTargets!.Position);
        if (IsHidden)
        {
            lineRenderer.Enabled = false;
            return;
        }

        if (!lineRenderer.Enabled)
        {
            lineRenderer.Enabled = true;
            (curAlphaScale, alphaScaleVelocity) = (0, 0);
        }

        Fade();
        speedPro = CalSpeedPro();
        var camera = Camera.Main;
        if (isPlayer && camera.Exists())
            DrawCurved(camera.Transform.Right);
        else
            for (var i = 0; i < samples.Length; i++) linePoints[i] = GetPos(i);

        lineRenderer.SetPoints(linePoints);
    }

    /// <summary>Restarts the contrail at the wing tip.</summary>
    void ForgetWay() => Array.Fill(framePositions, pointTargets!.Position);

    void FreshPoints(Vector3 position)
    {
        if (Vector3.DistanceSquared(position, Newest) < MinStep * MinStep) return;
        nowFramesIndex = (nowFramesIndex + 1) % FramesCount;
        framePositions[nowFramesIndex] = position;
    }

    /// <summary>The share of the recorded way that the contrail covers. A faster plane needs fewer places for the same length.</summary>
    float CalSpeedPro()
    {
        var count = (int)samples[^1];
        var way = 0f;
        for (var i = 0; i < count; i++) way += Vector3.Distance(Place(nowFramesIndex - i), Place(nowFramesIndex - i - 1));
        return MathF.Min(TrailLen / way, FramesCount / (float)count - 0.1f);
    }

    /// <summary>The place on the way that belongs to a point of the line.</summary>
    Vector3 GetPos(int index)
    {
        var back = MathF.Min(samples[index] * speedPro, FramesCount - 1);
        var whole = (int)back;
        return Vector3.Lerp(Place(nowFramesIndex - whole), Place(nowFramesIndex - Math.Min(whole + 1, FramesCount - 1)), back - whole);
    }

    Vector3 Place(int index) => framePositions[(index + FramesCount) % FramesCount];

    /// <summary>Draws the contrail with a swing to the side in rolls, together with that of the other wing.</summary>
    void DrawCurved(Vector3 right)
    {
        if (!otherTRender.Exists())
        {
            var tip = pointTargets!.Parent!.Find(trailType == TrailType.TL ? "TR" : "TL");
            otherTRender = tip.Exists() ? tip.WorldObject.GetComponentInChildren<TrailRender>() : null;
        }

        var swing = StepSwing() * SwingShare(GetPos(samples.Length - 1) - Newest, right) * TrailLen * right;
        for (var i = 0; i < samples.Length; i++) linePoints[i] = GetPosByIndex(i, swing);
    }

    Vector3 GetPosByIndex(int index, Vector3 swing)
    {
        var place = GetPos(index);
        if (!otherTRender.Exists()) return place;
        var share = MathF.Min(toCenterPro, samples[index] / samples[^1] * curvePro);
        return place + share * (swing + otherTRender.GetPos(index) - place);
    }

    /// <summary>How far the way leads to the right of the picture, from -1 to 1.</summary>
    static float SwingShare(Vector3 way, Vector3 right) => Vector3.Dot(Mathx.Normalize(way), right);
}
