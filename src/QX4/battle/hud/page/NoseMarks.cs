namespace Zarn;

/// <summary>
/// Marks the direction of the nose, the zone around it in which the mouse doesn't steer, and the mouse's aim mark. Its rectangle covers the picture.
/// </summary>
[ExecutionOrder(StepOrder.Hud)]
public class NoseMarks : SceneBehaviour
{
    /// <summary>Distance in metres at which marks for directions are drawn.</summary>
    public const float Far = 5000;

    /// <summary>Canvas units from the nose within which the mouse's mark fades while the reticle shows, so that it does not hide the target.</summary>
    const float AimFadeDistance = 90;

    [Stored] public CanvasGroup AimGroup;
    [Stored] public RectTransform Nose;
    [Stored] public RectTransform Aim;

    /// <summary>The ring around the zone.</summary>
    [Stored] public RectTransform Zone;

    /// <summary>Width of the ring's picture relative to its opening.</summary>
    [Stored] public float ZoneScale = 2;

    /// <summary>The gun sight, which replaces the nose mark while it is visible.</summary>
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
