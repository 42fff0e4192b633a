using Zarn.QX4;

namespace Zarn;

public partial class TakeOffAndLandController
{
    float wheelOriginY;
    bool wheelOriginYGot;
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
        if (IsCareer && EnterLandWay || Wheel.OrNull() is not { } wheel || !wheel.WorldObject.ActiveSelf) return;
        LandingGear.Fold(wheel, wheelOriginY, BattleContext.CurrentPlaneId, () => ShowWheel(false));
    }

    public void FoldWheelInstantly()
    {
        if (Wheel.OrNull() is not { } wheel) return;
        LandingGear.FoldInstantly(wheel, wheelOriginY, BattleContext.CurrentPlaneId);
        ShowWheel(false);
    }

    /// <summary>Shows the part of the skin that covers folded wheels, on planes that have one.</summary>
    public void ActivateSpecialWheel(bool isActive)
    {
        var cover = PlaneKeeper.PrefabHierarchyKeeper.OrNull()?.PlaneMaterialLoader.OrNull()?.JLRenderer;
        if (cover.Exists()) cover.Enabled = isActive;
    }

    /// <summary>Remembers where the wheels are when they are out.</summary>
    public void GetWheelOriginY()
    {
        if (wheelOriginYGot || Wheel.OrNull() is not { } wheel) return;
        (wheelOriginYGot, wheelOriginY) = (true, wheel.LocalPosition.Y);
    }

    public void SetupWheel()
    {
        GetWheelOriginY();
        if (BattleContext.GameMode == GameMode.NEXO_FREE_FLIGHT) FoldWheelInstantly();
    }

    /// <summary>Lifts the camera for the air.</summary>
    public void RiseCamera() => cameraRiseTweener = MoveCamera(cameraOriginLocalPosY, cameraFallTweener);

    /// <summary>Lowers it for the ground.</summary>
    public void FallCamera() => cameraFallTweener = MoveCamera(cameraFallTargetPosY, cameraRiseTweener);

    /// <summary>Wheels come out by themselves near a landing place.</summary>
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
        opposite?.Kill();
        var way = MathF.Abs((height - cameraTweenTarget.LocalPosition.Y) / cameraRelativeFallPosYInLocal);
        return cameraTweenTarget.TweenLocalPosition(Axis.Y, height, cameraPosDuration * MathF.Min(way, 1));
    }
}
