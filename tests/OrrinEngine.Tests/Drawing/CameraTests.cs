namespace OrrinEngine.Tests;

public class CameraTests
{
    readonly Camera camera;

    public CameraTests()
    {
        Engine.Reset();
        camera = new WorldObject("Camera").AddComponent<Camera>();
        camera.Transform.SetPose(new Vector3(10, 2, -5), Mathx.Euler(0, 90, 0)); // looks along +x
        camera.FieldOfView = 90;
    }

    [Theory]
    [InlineData(20, 2, -5, 640, 360, 10)] // straight ahead
    [InlineData(20, 7, -5, 640, 540, 10)] // higher: up the screen
    [InlineData(20, 2, -10, 820, 360, 10)] // to the right, which is -z here
    [InlineData(0, 7, -10, 460, 180, -10)] // behind: mirrored, depth below 0
    public void WorldPointsLandOnTheScreen(float x, float y, float z, float screenX, float screenY, float depth)
    {
        Near(new Vector3(screenX, screenY, depth), camera.WorldToScreenPoint(new Vector3(x, y, z)));
        if (depth > 0) Near(new Vector3(x, y, z), camera.ScreenToWorldPoint(new Vector3(screenX, screenY, depth)));
    }

    [Fact]
    public void APointOfTheScreenIsTheSameWithoutPerspective()
    {
        (camera.Orthographic, camera.OrthographicSize) = (true, 36);
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 1);
        var point = camera.WorldToScreenPoint(new Vector3(400, 20, -9));
        Near(new Vector3(960 + 40, 360 + 180, 390), point);
        Near(new Vector3(400, 20, -9), camera.ScreenToWorldPoint(point));

        var ray = camera.ScreenPointToRay(new Vector2(point.X, point.Y));
        Near(Vector3.UnitX, ray.Direction);
        Near(new Vector3(10 + camera.Near, 20, -9), ray.Origin);
    }

    [Fact]
    public void NearAndFarAreTheEndsOfClipDepth()
    {
        foreach (var orthographic in new[] { false, true })
        {
            camera.Orthographic = orthographic;
            Assert.Equal(-1, DepthOf(camera.Near), 0.001f);
            Assert.Equal(1, DepthOf(camera.Far), 0.001f);
        }

        float DepthOf(float distance)
        {
            var clip = Vector4.Transform(new Vector4(0, 0, -distance, 1), camera.Projection);
            return clip.Z / clip.W;
        }
    }

    [Fact]
    public void OwnMatricesHoldUntilReset()
    {
        var usual = (camera.WorldToCamera, camera.Projection);
        var mirror = Matrix4x4.CreateReflection(new Plane(Vector3.UnitY, 0));
        camera.WorldToCamera = mirror * usual.WorldToCamera;
        var mirrored = camera.WorldToScreenPoint(new Vector3(20, -7, -5));
        camera.ResetWorldToCamera();
        Assert.Equal(usual, (camera.WorldToCamera, camera.Projection));
        Near(camera.WorldToScreenPoint(new Vector3(20, 7, -5)), mirrored);
    }

    [Fact]
    public void ACopyShowsTheSamePicture()
    {
        camera.Depth = 3;
        camera.CullingMask = 5;
        camera.Far = 77;
        camera.Aspect = 2;
        camera.SetLayerDistance(2, 50);
        var copy = new WorldObject().AddComponent<Camera>();
        copy.Enabled = false;
        copy.CopyFrom(camera);
        Assert.Equal(camera.Projection, copy.Projection);
        Assert.Equal((3, 5, 50), (copy.Depth, copy.CullingMask, copy.LayerDistances[2]));
        Assert.False(copy.Enabled);
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 0.01f, $"expected {expected}, got {actual}");
}
