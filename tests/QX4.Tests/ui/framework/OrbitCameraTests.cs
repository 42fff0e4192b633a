/*
 * Tests a camera that orbits a stand: its wide and focused placements, dragging, framing a badge,
 * and the light that goes with each camera view. The constructor resets the engine, installs
 * scripted input and steps 0.6 seconds so that the camera has settled before a test begins. Focus
 * and Drag then steer it through the engine's steps, and AssertAt checks status, rotation and
 * position together.
 */
using Zarn;
using static Zarn.ViewControl;

namespace QX4.Tests.UI;

public sealed class OrbitCameraTests : IDisposable
{
    readonly ManualInput hands = new();
    readonly Transform stand;
    readonly ViewControl view;

    public OrbitCameraTests()
    {
        Engine.Reset();
        Input.Source = hands;
        stand = new WorldObject("Stand").Transform;
        // Far from the origin, so that an orbit computed around the world's centre instead of the
        // stand would fail.
        stand.Position = new Vector3(-3000, 10, 600);
        var camera = new WorldObject("Camera").AddComponent<Camera>();
        camera.With<ExtTapsmith>().With<DragRecognizer>();
        view = camera.With<ViewControl>(view => (view.orbitCamera, view.cameraOribitParams.target) = (camera.Transform, stand));
        Engine.StepFor(0.6f);
    }

    public void Dispose() => Engine.Reset();

    [Fact]
    public void ItEasesBetweenItsPlacementsAndIgnoresDragsAtTheWideOne()
    {
        // Thirty frames of 20 make a drag of 600, and still the pose must be the one from before.
        Drag(new Vector2(20, 0));
        AssertAt(ViewStatus.Normal, stand, 25, 18, 0);
        Focus(true);
        AssertAt(ViewStatus.Focused, stand, 19.6f, 16, 70);
        Focus(false);
        AssertAt(ViewStatus.Normal, stand, 25, 18, 0);
    }

    [Theory]
    [InlineData(TouchScheme.TouchScheme1, 30, 340)]
    [InlineData(TouchScheme.TouchScheme2, -30, 80)]
    public void ADragOrbitsWithinThePitchLimitsAndCoastsToRest(TouchScheme scheme, float up, float pitch)
    {
        // Scheme 1 gets a tenth of the movement: 3 a frame against -30. Either way the drag is
        // long enough to end at a pitch limit, 340 (that is, -20) or 80.
        view.activeTouchScheme3 = scheme;
        Focus(true);
        Drag(new Vector2(1, up * (scheme == TouchScheme.TouchScheme1 ? 0.1f : 1)));
        // Yaw starts at 70 and must go on growing after the release. The last second of steps then
        // proves that it stopped, because the final pose is compared with the yaw read before it.
        var released = view.Transform.Euler.Y;
        Engine.StepFor(2);
        var rest = view.Transform.Euler.Y;
        Engine.StepFor(1);

        Assert.True(70 < released && released < rest, $"{released}, {rest}");
        AssertAt(ViewStatus.Focused, stand, 19.6f, pitch, rest);
    }

    /// <summary>
    /// The camera looks against the normal: (1, 0, 0) means facing -X, a yaw of 270. For (0, 0.8,
    /// -0.6) the pitch is asin 0.8, about 53.1, with yaw 0.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 15, 270)]
    [InlineData(0, 0, 1, 0, 180)]
    [InlineData(0, 0.8f, -0.6f, 53.1f, 0)]
    public void ItFacesABadgeWhereverTheHangarStands(float x, float y, float z, float pitch, float yaw)
    {
        var badge = new WorldObject("Badge_1", stand).AddComponent<MeshRenderer>();
        badge.Mesh = new Mesh { Positions = [default], Normals = [new Vector3(x, y, z)] };
        view.MoveCameraToLookAt(badge.Transform);
        Engine.StepFor(0.6f);
        AssertAt(ViewStatus.Focused, badge.Transform, 5, pitch, yaw);
    }

    [Fact]
    public void EachViewHasItsOwnLight()
    {
        var daylight = Lighting.SkyLight.R;
        var cameras = stand.With<CameraManager>();
        Camera NewCamera() => new WorldObject("Camera").AddComponent<Camera>();
        cameras.mainCamera = NewCamera();
        cameras.luckyCamera = NewCamera();
        cameras.mapCamera = NewCamera();
        cameras.secCamera = NewCamera();
        new WorldObject("Lights").Transform.With<LightGroupMgr>(lights => lights.defaultGroupTag = "PlaneLight");
        foreach (var (name, strength) in new[] { ("PlaneLight", 2), ("LuckyChestLight", 3) })
        {
            var light = new WorldObject(name).Transform.With<Light>(light => light.FromAbove = new Vector3(strength));
            light.With<LightGroup>(group => (group.groupTag, group.childrenLight) = (name, [light]));
        }

        // SecCam keeps the light of the view before it, so it gives 2 at first but 3 after
        // LuckyCam. MapCam falls back to the daylight read at the start.
        var seen = new[] { CameraType.SecCam, CameraType.LuckyCam, CameraType.SecCam, CameraType.MainCam, CameraType.MapCam }.Select(type =>
        {
            cameras.SwitchCamera(type);
            Engine.Step();
            return Lighting.SkyLight.R;
        });
        Assert.Equal([2, 3, 3, 2, daylight], seen);
    }

    void Focus(bool forward)
    {
        view.Focus(forward);
        Engine.StepFor(0.6f);
    }

    /// <summary>
    /// The first step lets the press register before the pointer moves. Only one step follows the
    /// release, so the camera may still be coasting on return.
    /// </summary>
    void Drag(Vector2 eachFrame)
    {
        hands.Press(MouseButton.Left);
        for (var i = 0; i < 30; i++)
        {
            Engine.Step();
            hands.MovePointerBy(eachFrame);
        }

        hands.Release(MouseButton.Left);
        Engine.Step();
    }

    /// <summary>
    /// Walking the distance forward from the camera must end at the target, which ties position to
    /// rotation. Comparing by angle makes 340 and -20 equal.
    /// </summary>
    void AssertAt(ViewStatus status, Transform target, float distance, float pitch, float yaw)
    {
        Assert.Equal(status, view.vStatus);
        Assert.InRange(Mathx.Angle(Mathx.Euler(pitch, yaw, 0), view.Transform.Rotation), 0, 0.2f);
        Assert.InRange(Vector3.Distance(target.Position, view.Transform.Position + view.Transform.Forward * distance), 0, 0.01f);
    }
}
