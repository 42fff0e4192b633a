namespace Zarn;

/// <summary>Shows where the nose points, round it the zone in which the mouse steers nothing, and the mark to which the mouse steers. Covers the picture.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class NoseMarks : SceneBehaviour
{
    /// <summary>Metres ahead at which marks stand that mean a direction.</summary>
    public const float Far = 5000;

    /// <summary>Canvas units from the nose within which the mouse's mark fades while the reticle shows, so that it does not hide the target.</summary>
    const float AimFadeDistance = 90;

    [Stored] public CanvasGroup AimGroup;
    [Stored] public RectTransform Nose;
    [Stored] public RectTransform Aim;

    /// <summary>The ring round the zone.</summary>
    [Stored] public RectTransform Zone;

    /// <summary>Of the ring's picture: how much wider it is than its opening.</summary>
    [Stored] public float ZoneScale = 2;

    /// <summary>Takes the place of the nose mark while it shows.</summary>
    [Stored] public ReticleControl Reticle;

    RectTransform Area => (RectTransform)Transform;

    protected override void OnLateUpdate()
    {
        var fly = FightOperateController.Inst.flyController;
        if (!fly.Exists() || !CameraManager.Exist || CameraManager.Inst.CurrentCamera.OrNull() is not { } camera) return;
        var zone = MathF.Tan(AimMark.DeadZoneDegrees * Mathx.DegToRad) / MathF.Tan(camera.FieldOfView * Mathx.DegToRad / 2) * Area.Rect.Height;
        Zone.SizeDelta = new Vector2(MathF.Round(zone * ZoneScale));

        var plane = fly.planeTrans;
        var hasNose = !Reticle.IsShowing && !CameraManager.IsCameraActive(CameraType.TraceCam);
        var nose = Area.PlaceOf(plane.Position + plane.Forward * Far);
        Place(Nose, hasNose ? nose : null);

        // Until the mouse moves, its mark waits on the nose mark, and is hidden with it.
        var aim = Input.IsPointerCaptured ? (fly.inputSystem as DesktopInputSystem)?.Aim : null;
        if (!hasNose && aim is { IsActive: false }) aim = null;
        Place(Aim, aim == null ? null : Area.PlaceOf(plane.Position + (aim.IsActive ? aim.Direction : plane.Forward) * Far));
        AimGroup.Alpha = hasNose || nose == null ? 1 : MathF.Max(0.2f, Vector2.Distance(Aim.AnchoredPosition, nose.Value) / AimFadeDistance);
    }

    static void Place(RectTransform mark, Vector2? place)
    {
        mark.WorldObject.SetActive(place != null);
        if (place != null) mark.AnchoredPosition = place.Value;
    }
}
