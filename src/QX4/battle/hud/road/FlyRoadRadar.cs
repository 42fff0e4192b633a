using Zarn.QX4;

namespace Zarn;

/// <summary>Guides the player along a route, with a marker on the next waypoint and an arrow to it when it isn't in view.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FlyRoadRadar : MonoSingleton<FlyRoadRadar>
{
    FlyRoadArrow arrow;
    FlyRoadTargetRect? nextPointRect;
    FlyRoadTargetRect? endPointRect;

    public FlyRoadTargetRect NextPointRect => nextPointRect.Exists() ? nextPointRect : nextPointRect = TargetRectMgr.Inst!.RegisterFlyRoadTarget();

    public FlyRoadTargetRect EndPointRect => endPointRect.Exists() ? endPointRect : endPointRect = TargetRectMgr.Inst!.RegisterFlyRoadTarget();

    /// <param name="point">The ring to fly through next; null if there is none.</param>
    public void ChangeTrackedPoint(FlyRoadPoint? point)
    {
        if (!FlyRoadPoint.IsLandingCourse)
        {
            if (!point.Exists() || point.IsEndPoint)
            {
                NextPointRect.InitTarget(null, GameMode.NULL);
            }
            else
            {
                point.TargetRect = NextPointRect;
                NextPointRect.InitTarget(point, BattleContext.GameMode);
            }
        }

        arrow.CheckTarget(point);
    }

    public void StopTrack() => ChangeTrackedPoint(null);

    protected override void Construct()
    {
        arrow = Engine.Instantiate(Loader.FlyRoadArrowRadarLoader()!, Transform);
        arrow.Transform.LocalPosition = Radar.invisiblePosition;
        arrow.Init();
    }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        if (!TimeEx.IsPaused) arrow.UpdateArrow();
    }
}
