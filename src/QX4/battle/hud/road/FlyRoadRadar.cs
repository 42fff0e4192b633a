using Zarn.QX4;

namespace Zarn;

/// <summary>Guides the player along a route, with a marker on the next waypoint and an arrow to it when it isn't in view.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FlyRoadRadar : MonoSingleton<FlyRoadRadar>
{
    FlyRoadArrow arrow;
    FlyRoadTargetRect? _nextPointRect;
    FlyRoadTargetRect? _endPointRect;

    public FlyRoadTargetRect NextPointRect => _nextPointRect.Exists() ? _nextPointRect : _nextPointRect = TargetRectMgr.Inst!.RegisterFlyRoadTarget();

    public FlyRoadTargetRect EndPointRect => _endPointRect.Exists() ? _endPointRect : _endPointRect = TargetRectMgr.Inst!.RegisterFlyRoadTarget();

    /// <param name="point">The one to fly through next, or none.</param>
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
