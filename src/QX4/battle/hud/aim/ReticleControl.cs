namespace Zarn;

/// <summary>
/// The gun sight in the chase view and the free view: two marks along the plane's cannon, a horizon mark, and a mark that appears when a dog fight is
/// possible. Its rectangle covers the picture.
/// </summary>
[ExecutionOrder(StepOrder.Hud)]
public class ReticleControl : SceneBehaviour
{
    /// <summary>Units by which the chase view raises the near mark.</summary>
    const float CenterLift = 22;

    const float ReadinessSeconds = 0.5f;

    /// <summary>Where hidden marks are parked.</summary>
    static readonly Vector2 invisiblePoint = new(0, -10000);

    /// <summary>The mark that stays level with the horizon.</summary>
    [Stored] public RectTransform AimLevelTrans;

    /// <summary>The far mark, at <see cref="Pos1"/>.</summary>
    [Stored] public RectTransform AimReticleTrans;

    /// <summary>The mark that shows that a dog fight is possible.</summary>
    [Stored] public Image AimDFM;

    /// <summary>The near mark, at <see cref="Pos2"/>.</summary>
    [Stored] public RectTransform AimCenter;

    // Points in the space of the plane's model, in metres.
    [Stored] public Vector3 Pos1 = new(0, 0, 900);
    [Stored] public Vector3 Pos2 = new(0, 0, 135);

    bool lastCanDFM;
    float readinessProgress = 1;

    public bool IsShowing => IsOn && Area.AnchoredPosition != invisiblePoint;

    RectTransform Area => (RectTransform)Transform;

    /// <summary>The player's plane model; null while the player is dead.</summary>
    static PlayerPlaneHierarchyKeeper? Keeper =>
        BattleContext.PlayerUnitManager.OrNull() is { IsAlive: true } player ? player.Keeper.OrNull() as PlayerPlaneHierarchyKeeper : null;

    /// <summary>True in views without a reticle: films show none, and the close views have their own.</summary>
    static bool IsViewWithoutReticle =>
        (BattleManager.Exist && BattleManager.Inst.IsInMovie)
        || CameraManager.IsCameraActive(CameraType.ThirdCam) || CameraManager.IsCameraActive(CameraType.EngineRoomCam);

    /// <summary>Shows or hides the dog-fight mark after a change.</summary>
    public void RotateAim()
    {
        var canDfm = ProfileProxyCache.LocalUserProfile_IsOpenDFM && Keeper.OrNull()?.PlayerPlaneAction.OrNull()?.CanDFM == true;
        if (canDfm == lastCanDFM) return;
        lastCanDFM = canDfm;
        readinessProgress = 0;
        AimDFM.Enabled = ProfileProxyCache.LocalUserProfile_IsOpenDFM;
    }

    /// <summary>Resets the dog-fight mark, because hiding the page ends its animation.</summary>
    protected override void OnEnabled()
    {
        AimDFM.Enabled = false;
        lastCanDFM = false;
        readinessProgress = 1;
    }

    protected override void OnLateUpdate()
    {
        RotateAim();
        if (readinessProgress < 1) RotateAim_Real(lastCanDFM);
        if (Keeper.OrNull() is not { } keeper || IsViewWithoutReticle || EffectView.Camera.OrNull() is not { } camera)
        {
            Area.AnchoredPosition = invisiblePoint;
            return;
        }

        Area.AnchoredPosition = Vector2.Zero;
        Place(AimReticleTrans, keeper, Pos1, lift: 0);
        Place(AimCenter, keeper, Pos2, CameraManager.IsCameraActive(CameraType.SecCam) ? 0 : CenterLift);
        AimLevelTrans.Rotation = Area.Rotation * Mathx.Euler(0, 0, -camera.Transform.Euler.Z);
    }

    /// <summary>One frame in which the readiness mark turns while it shrinks and fades in, or grows and fades out.</summary>
    void RotateAim_Real(bool canDFM)
    {
        readinessProgress = MathF.Min(readinessProgress + Time.Delta / ReadinessSeconds, 1);
        var shown = canDFM ? readinessProgress : 1 - readinessProgress;
        AimDFM.Transform.LocalRotation = Mathx.Euler(0, 0, (canDFM ? 0 : 90) - 90 * readinessProgress);
        AimDFM.Transform.LocalScale = new Vector3(2 - shown);
        AimDFM.Color = AimDFM.Color.WithAlpha(shown);
        if (shown == 0) AimDFM.Enabled = false;
    }

    void Place(RectTransform mark, PlayerPlaneHierarchyKeeper keeper, Vector3 point, float lift)
    {
        var place = CameraManager.IsCameraActive(CameraType.TraceCam) ? null : Area.PlaceOf(keeper.LayerX.TransformPoint(point));
        if (place is { } middle && IsCut(mark, middle)) place = null;
        mark.AnchoredPosition = place + new Vector2(0, lift) ?? invisiblePoint;
        mark.LocalRotation = Mathx.Euler(0, 0, keeper.FighterRotate.LocalEuler.Z + keeper.AeroRotate.LocalEuler.Z);
    }

    /// <summary>True if the picture's edge is within the mark, as in the free view.</summary>
    bool IsCut(RectTransform mark, Vector2 place) => Vector2.GreaterThanAny(Vector2.Abs(place) + mark.Rect.Size / 2, Area.Rect.Size / 2);
}
