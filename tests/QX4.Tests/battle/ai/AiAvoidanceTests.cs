/*
 * Puts AI planes in front of terrain, the edge of the flight box and the space elevator, and
 * checks that they get clear. Some tests freeze the pilot and execute a single state by hand, so
 * that no other state can be the cause of the result. The others let the whole brain fly and wait
 * for an outcome. Ground supplies the obstacles as boxes on the terrain layer.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

public class AiAvoidanceTests : AiFixture
{
    [Theory]
    [InlineData(typeof(AIPlaneGlobalState_AvoidObstacleV5))]
    [InlineData(typeof(AIPlaneGlobalState_AvoidObstacle))]
    [InlineData(typeof(AIPlaneGlobalState_AvoidTerrianByHeight))]
    public void EachAvoidanceGetsAPlaneOverAHill(Type avoidance)
    {
        // Tilted by 45 degrees, the box shows an edge as its ridge, about 849 m up (half of 1200
        // times the root of 2). The plane starts at 450 m, so straight flight would hit the slope;
        // ending above 850 m means it has cleared the ridge.
        var hill = Ground(new Vector3(0, 0, 2500), new Vector3(20000, 1200, 1200));
        hill.Transform.Euler = new Vector3(45, 0, 0);
        var brain = Freeze(Pilot(new Vector3(0, 450, 0)));
        var (avoid, idle) = ((IAIPlaneState)Activator.CreateInstance(avoidance)!, new AIPlaneState_Temporary());
        avoid.Enter(brain);
        idle.Enter(brain);

        Repeat(20, () =>
        {
            // Avoidance has the first say in each frame, and the idle state steers only when
            // avoidance returns false. The states merely turn the frozen plane, so the test moves
            // it forward itself.
            if (!avoid.Excute()) idle.Excute();
            var from = brain.AITrans.Position;
            brain.AITrans.Translate(new Vector3(0, 0, 200 * Time.Delta));
            // The whole path of the frame is tested, not just its end, so passing through a
            // surface between two positions is noticed too.
            Assert.False(Physics.Linecast(from, brain.AITrans.Position, LayerMgr.LayerMask_Terrain));
        });
        Assert.True(brain.AITrans.Position.Y > 850);
    }

    [Fact]
    public void WithNoWayOutAPlaneLoopsBack()
    {
        // Walls stand 350 m ahead and 450 m to either side, reaching from 500 to 3500 m in height,
        // so only the way back is open.
        Ground(Start + new Vector3(0, 0, 350), new Vector3(3000, 3000, 10));
        Ground(Start + new Vector3(450, 0, 0), new Vector3(10, 3000, 3000));
        Ground(Start - new Vector3(450, 0, 0), new Vector3(10, 3000, 3000));
        var brain = Pilot();
        Assert.True(Within(0.3f, () => brain.AerobaticType == AIAerobaticType.back));
    }

    [Theory]
    [InlineData(0, 2000, true)]
    [InlineData(60, 2000, false)] // into the ground
    [InlineData(-60, 3400, false)] // through the ceiling
    public void ARollNeedsRoom(float pitch, float height, bool rolls)
    {
        // The top of the ground lies at 1405 m. A positive pitch points the nose down, so 60
        // degrees at 2000 m aims at it, and -60 at 3400 m aims upwards.
        Ground(new Vector3(0, 1400, 0), new Vector3(9000, 10, 9000));
        var brain = Pilot(new Vector3(0, height, 0));
        brain.AITrans.Euler = new Vector3(pitch, 0, 0);
        brain.MajorStateMachine.StartAerobaticIfClear(AIAerobaticType.left);
        Assert.Equal(rolls, brain.IsInAerobatic);
    }

    [Fact]
    public void APlaneThatLeavesTheFlightBoxComesBack()
    {
        var brain = Pilot(Start with { Z = AICfg.Boundary.MaxZ - 50 });
        // The plane starts 50 m inside the edge and must first be seen outside; otherwise the next
        // check would be true at once and prove nothing.
        Assert.True(Within(1, () => !AICfg.Boundary.CheckPos(brain.AITrans.Position)));
        Assert.True(Within(6, () => AICfg.Boundary.CheckPos(brain.AITrans.Position)));
    }

    [Theory]
    [InlineData(0, 1000, 90)]
    [InlineData(500, 866, 60)]
    [InlineData(0, 1300, 0)] // too far
    [InlineData(900, -100, 0)] // passed
    public void APlaneTurnsLevelAwayFromTheSpaceElevator(float x, float z, float turn)
    {
        BattleContext.GameMode = GameMode.NEXO_AirIntercept;
        var elevator = new WorldObject().AddComponent<UnitManager>();
        (elevator.AIId, elevator.Transform.Position) = (1121, new Vector3(x, 0, z));
        BattleContext.AddUnitToList(elevator);
        var brain = Freeze(Pilot());
        var avoid = brain.MajorStateMachine.GlobalStates.Single(state => state.StateType == AIPlaneStateType.AvoidSpaceElevator);

        Repeat(5, () => avoid.Excute());
        // The plane ends at right angles to the direction of the elevator. At (500, 866) that lies
        // 30 degrees to the right, so a turn of 60 to the left completes the 90.
        Assert.Equal(turn, Mathx.Angle(Vector3.UnitZ, brain.AITrans.Forward), 0.5);
        Assert.Equal(0, brain.AITrans.Forward.Y, 0.001);
        // Forward.X and x must have opposite signs, which means a turn to the other side. With x =
        // 0 either side passes.
        Assert.True(brain.AITrans.Forward.X * x <= 0);
    }

    static BoxCollider Ground(Vector3 center, Vector3 size)
    {
        var box = new WorldObject("Ground") { Layer = LayerMgr.Layer_Terrain }.AddComponent<BoxCollider>();
        (box.Transform.Position, box.Size) = (center, size);
        return box;
    }
}
