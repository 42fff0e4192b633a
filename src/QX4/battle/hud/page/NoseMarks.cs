namespace Zarn;

/// <summary>Shows where the nose points, round it the zone in which the mouse steers nothing, and the mark to which the mouse steers.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class NoseMarks : SceneBehaviour
{
    const float Far = 5000; // metres ahead at which they stand

    [Stored] public RectTransform Nose;
    [Stored] public RectTransform Aim;

    /// <summary>Of the ring on the nose, in canvas units, however small the zone is.</summary>
    [Stored] public float SmallestRing = 18;

    protected override void OnLateUpdate()
    {
        var fly = FightOperateController.Inst.flyController;
        var camera = Camera.Main;
        if (!fly.Exists() || !camera.Exists()) return;
        var zone = AimMark.DeadZoneDegrees / camera.FieldOfView * ((RectTransform)Transform).Rect.Size.Y;
        Nose.SizeDelta = new Vector2(MathF.Max(2 * zone, SmallestRing));
        Place(Nose, fly.planeTrans.Forward, !EnterAnimMgr.IsAnimPlaying);
        var aim = (fly.inputSystem as DesktopInputSystem)?.Aim;
        Place(Aim, aim?.Direction ?? default, aim is { IsActive: true });

        void Place(RectTransform mark, Vector3 direction, bool isShown)
        {
            var point = camera.WorldToViewportPoint(fly.planeTrans.Position + direction * Far);
            isShown &= point.Z > 0;
            if (mark.WorldObject.ActiveSelf != isShown) mark.WorldObject.SetActive(isShown);
            if (isShown) mark.AnchoredPosition = (new Vector2(point.X, point.Y) - new Vector2(0.5f)) * ((RectTransform)Transform).Rect.Size;
        }
    }
}
