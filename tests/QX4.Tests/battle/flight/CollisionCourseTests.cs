using Zarn;

namespace QX4.Tests.Battle;

public class CollisionCourseTests
{
    [Theory]
    [InlineData(0, "Building", true)]
    [InlineData(25, "Building", true)] // only a wing would touch it
    [InlineData(40, "Building", false)]
    [InlineData(0, "Terrain", true)] // the space elevator
    [InlineData(0, "PZFightUnit", true)] // the drone carrier's engines
    [InlineData(0, "VirtualTrigger", true)] // a ship's masts
    [InlineData(0, "VirtualTrigger", false, LayerMgr.Tag_FlyRoad)] // a ring is there to be flown through
    public void APlaneIsWarnedOfWhatItWouldHitWithinThreeSeconds(float metresAside, string layer, bool warns, string tag = "Untagged")
    {
        Engine.Reset();
        var obstacle = new WorldObject("Obstacle") { Layer = Layers.IndexOf(layer), Tag = tag };
        obstacle.AddComponent<BoxCollider>().Size = new Vector3(30, 30, 30);
        Engine.Step();
        Assert.Equal(warns, CollisionCourse.LeadsIntoObstacle(metresAside, 0, -600, 0, 0, 220, 3));
        Assert.False(CollisionCourse.LeadsIntoObstacle(metresAside, 0, -800, 0, 0, 220, 3));
    }
}
