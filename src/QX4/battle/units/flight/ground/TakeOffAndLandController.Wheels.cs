/*
 * Moves the landing gear and the camera between their positions for ground and flight. The gear's
 * extended height has to be stored before the gear is first folded, because each animation is
 * given it. In free flight, the late update works the gear by itself near a runway.
 */
using Zarn.QX4;

namespace Zarn;

public partial class TakeOffAndLandController
{
    float wheelOriginY;
    bool wheelOriginYGot;
    /// <summary>
    /// Result of the last late update, so that the gear moves only when the plane comes near or
    /// leaves. A dead plane counts as far away.
    /// </summary>
    bool preCanLand;
    float cameraOriginLocalPosY;
    float cameraFallTargetPosY;
    Tween? cameraFallTweener;
    Tween? cameraRiseTweener;

    Transform? Wheel => PlaneKeeper.Wheel;

    public void ExpandWheel()
    {
        if (Wheel.OrNull() is not { } wheel) return;
        ShowWheel(true);
        LandingGear.Expand(wheel, wheelOriginY);
    }

    public void FoldWheel()
    {
        // In career mode the gear stays out over the runway. Gear that is already hidden isn't
        // folded again.
        if (IsCareer && EnterLandWay || Wheel.OrNull() is not { } wheel || !wheel.WorldObject.ActiveSelf) return;
        // Hidden only when the folding ends, or the movement couldn't be seen.
        LandingGear.Fold(wheel, wheelOriginY, BattleContext.CurrentPlaneId, () => ShowWheel(false));
    }

    public void FoldWheelInstantly()
    {
        if (Wheel.OrNull() is not { } wheel) return;
        LandingGear.FoldInstantly(wheel, wheelOriginY, BattleContext.CurrentPlaneId);
        ShowWheel(false);
    }

    /// <summary>Shows or hides the part of the fuselage that covers the retracted landing gear, on planes that have one.</summary>
    public void ActivateSpecialWheel(bool isActive)
    {
        var cover = PlaneKeeper.PrefabHierarchyKeeper.OrNull()?.PlaneMaterialLoader.OrNull()?.JLRenderer;
        if (cover.Exists()) cover.Enabled = isActive;
    }

    /// <summary>Stores the height of the extended landing gear.</summary>
    public void GetWheelOriginY()
    {
        // Measured once only, since later the gear may be folded.
        if (wheelOriginYGot || Wheel.OrNull() is not { } wheel) return;
        (wheelOriginYGot, wheelOriginY) = (true, wheel.LocalPosition.Y);
    }

    public void SetupWheel()
    {
        GetWheelOriginY();
        if (BattleContext.GameMode == GameMode.NEXO_FREE_FLIGHT) FoldWheelInstantly();
    }

    /// <summary>Raises the camera for the flight.</summary>
    public void RiseCamera() => cameraRiseTweener = MoveCamera(cameraOriginLocalPosY, cameraFallTweener);

    /// <summary>Lowers the camera for the ground.</summary>
    public void FallCamera() => cameraFallTweener = MoveCamera(cameraFallTargetPosY, cameraRiseTweener);

    /// <summary>Extends the landing gear automatically near a runway.</summary>
    protected override void OnLateUpdate()
    {
        if (BattleContext.GameMode != GameMode.NEXO_FREE_FLIGHT || autoLandPoints == null) return;
        var isNear = AllowAutoLand;
        var isAlive = BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true;
        if (isAlive && isNear && !preCanLand) ExpandWheel();
        if (isAlive && !isNear && preCanLand) FoldWheel();
        preCanLand = isAlive && isNear;
    }

    void ShowWheel(bool isShown)
    {
        PlaneKeeper.ShowWheel(isShown);
        ActivateSpecialWheel(!isShown);
    }

    Tween MoveCamera(float height, Tween? opposite)
    {
        // Both tweens move the same axis and would pull against each other.
        opposite?.Kill();
        // Share of the full way still to go, which shortens the tween: 0.6 of 1.5 m takes 0.4 of
        // the duration. The divisor must not be 0.
        var way = MathF.Abs((height - cameraTweenTarget.LocalPosition.Y) / cameraRelativeFallPosYInLocal);
        return cameraTweenTarget.TweenLocalPosition(Axis.Y, height, cameraPosDuration * MathF.Min(way, 1));
    }
}
