using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>How players find the next ring.</summary>
public sealed class WayPointTests : UnitFixture
{
    [Theory]
    [InlineData(0.5f, 0.5f, 10, true)]
    [InlineData(0.95f, 0.5f, 10, true)]
    [InlineData(0.96f, 0.5f, 10, false)]
    [InlineData(0.5f, 0.5f, -10, false)]
    public void OnlyWhatIsAheadNearTheMiddleNeedsNoArrow(float x, float y, float depth, bool isInView) =>
        Assert.Equal(isInView, Arrow.IsInCameraViewport(Arrow.GetRelativePoint(new Vector3(x, y, depth))));

    [Theory]
    [InlineData(GameMode.CareerN)]
    [InlineData(GameMode.SURVIVAL)] // a course can share its mode with others
    public void TheMarkerStandsOnTheNextRingAndAnArrowLeadsBackToIt(GameMode mode)
    {
        BattleContext.GameMode = mode;
        Engine.Instantiate(Loader.MapPrefabLoader("BattleView")!);
        var markers = new WorldObject("Markers").AddComponent<Canvas>().WorldObject;
        markers.AddComponent<TargetRectMgr>();
        markers.AddComponent<Radar>();
        markers.AddComponent<FlyRoadRadar>();
        var plane = Engine.Instantiate(Loader.PrefabLoader("unit_prefab_PlayerPlane")!).GetComponent<PlayerPlaneHierarchyKeeper>()!;
        plane.Transform.Position = new Vector3(0, 2000, 0);
        BattleContext.SetPlayer(plane.WorldObject, 101);
        plane.UnitManager!.BuildUnit(PlaneData(Me));
        CameraManager.Inst.SwitchCamera(CameraType.MainCam);

        var ring = Engine.Instantiate(Loader.MapPrefabLoader("Ring")!, new Vector3(0, 2000, 3000), Quaternion.Identity).GetComponent<FlyRoadPoint>()!;
        ring.Init(0, 1, needCheck: true, isEnd: false);
        ring.WaitEnter();
        Engine.Step();
        var arrow = markers.GetComponentInChildren<FlyRoadArrow>()!;
        Assert.InRange(ring.TargetRect!.Transform.LocalPosition.Length(), 0, 300);
        Assert.True(arrow.Transform.LocalPosition.X > 5000);
        Assert.Equal([ring.GetTipName()], LunoEnvManager.Inst.Env.Run("return CS.Zarn.FlyRoadRadar.Inst.NextPointRect.Name"));

        ring.Transform.Position = new Vector3(0, 2000, -3000);
        Engine.Step();
        Assert.Equal(-50, arrow.Transform.LocalPosition.Y);
        Assert.True(ring.TargetRect.Transform.Position.Y < -100_000);

        ring.Transform.Position = plane.Transform.Position + new Vector3(3000, 0, 100);
        plane.ExecuteOrder.Enabled = false;
        Engine.StepFor(2);
        Assert.InRange(Mathx.Angle(arrow.ArrowEntity.Up, Vector3.UnitX), 0, 2);

        LunoEnvManager.Inst.Env.Run("FlyTrainingRoadMgr = { OnExitPoint = function(_, index, direction) Flown = direction end }");
        ring.OnPlaneExit(plane.UnitManager);
        Assert.Equal([1L], LunoEnvManager.Inst.Env.Run("return Flown"));
        Assert.True(ring.AlreadyThrough);
    }
}
