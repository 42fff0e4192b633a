namespace OrrinEngine.Tests;

public class TrailTests
{
    [Fact]
    public void ATrailFollowsFadesAndStartsAnewAfterAPause()
    {
        Engine.Reset();
        var trail = new WorldObject("wing tip").AddComponent<TrailRenderer>();
        trail.Lifetime = 1;
        trail.StartWidth = 0;
        trail.EndWidth = 0;

        Fly(2);
        Assert.Equal(trail.Transform.Position.Z - 200, trail.Bounds.Min.Z, 8f);
        Assert.Equal(trail.Transform.Position.Z, trail.Bounds.Max.Z, 0.01f);

        trail.Emits = false;
        trail.Transform.Position += new Vector3(500, 0, 0);
        Fly(0.5);
        Assert.Equal(0, trail.Bounds.Max.X);
        trail.Emits = true;
        Fly(0.2);
        Assert.Equal(500, trail.Bounds.Max.X);
        Fly(1);
        Assert.Equal(500, trail.Bounds.Min.X); // the old piece is gone

        for (var stops = 0; stops < 250; stops++) // each until the last point has faded
        {
            Engine.StepFor(1.1);
            Fly(1 / 60.0);
        }

        Fly(1.5);
        Assert.Equal(trail.Transform.Position.Z - 200, trail.Bounds.Min.Z, 8f);

        void Fly(double seconds)
        {
            for (var left = seconds; left > 0.001; left -= 1 / 60.0)
            {
                trail.Transform.Position += new Vector3(0, 0, 200 / 60f);
                Engine.Step();
            }
        }
    }
}
