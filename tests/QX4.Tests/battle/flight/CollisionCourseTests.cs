using Zarn;

namespace QX4.Tests.Battle;

public class CollisionCourseTests
{
    [Theory]
    [InlineData(0, "Building", true)]
    [InlineData(25, "Building", true)] // only a wing would touch it
    [InlineData(40, "Building", false)]
    [InlineData(0, LayerMgr.Tag_FlyRoad, false)] // a ring is there to be flown through
    public void APlaneIsWarnedOfWhatItWouldHitWithinThreeSeconds(float metresAside, string tag, bool warns)
    {
        Engine.Reset();
        var ship = new WorldObject("Ship") { Layer = tag == LayerMgr.Tag_FlyRoad ? LayerMgr.Layer_VirtualTrigger : LayerMgr.Layer_Building, Tag = tag };
        ship.AddComponent<BoxCollider>().Size = new Vector3(30, 30, 30);
        Engine.Step();
        Assert.Equal(warns, CollisionCourse.LeadsIntoObstacle(metresAside, 0, -600, 0, 0, 220, 3));
        Assert.False(CollisionCourse.LeadsIntoObstacle(metresAside, 0, -800, 0, 0, 220, 3));
    }
}
