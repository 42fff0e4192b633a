/*
 * Moves the map camera with scripted mouse, wheel and finger input and checks which part of the
 * map is then seen. The constructor builds a flat map at z = 8000 with a camera, gesture
 * recognizers and two territories. A test changes the hands, steps the engine so that a frame sees
 * the change, and then asks PointAt which world point lies under a screen point. Input, screen and
 * messages are static, so the engine is reset before and after each test.
 */
using QX4.Tests.UI;
using WorldMap;
using Zarn;

namespace QX4.Tests.Online;

/// <summary>A map of 136 × 84 metres with a margin of 4, and two territories in the middle.</summary>
public sealed class MapCameraTests : IDisposable
{
    readonly ManualInput hands = new();
    readonly List<int> clicked = [], levels = [];
    readonly Camera camera;
    readonly MapMgrInteraction map;

    public MapCameraTests()
    {
        Engine.Reset();
        Screen.SetResolution(1280, 720);
        Input.Source = hands;
        camera = new WorldObject("MapCamera").AddComponent<Camera>();
        // Two tap recognizers work side by side, one for single taps and one that needs two.
        new WorldObject("Gestures").AddComponent<ExtTapsmith>().With<DragRecognizer>().With<TapRecognizer>().With<TapRecognizer>(tap => tap.RequiredTaps = 2);
        var holder = new WorldObject("WorldMap") { Layer = 3 };
        holder.Transform.Position = new Vector3(0, 0, 8000);
        var mesh = new Mesh { Positions = [new(-68, -42, 0), new(-68, 42, 0), new(68, 42, 0), new(68, -42, 0)], Triangles = [0, 1, 2, 0, 2, 3] };
        holder.AddComponent<MeshRenderer>().Mesh = mesh;
        holder.AddComponent<MeshCollider>().Mesh = mesh;
        AddTerritory("Territory_42", -5);
        // The id is read from the name, and what follows it must not disturb: a tap here reports
        // 10005.
        AddTerritory("Territory_10005_x", 5);
        // The holder sleeps until its settings are written and the listeners added, so that the
        // map starts with these values and no level change is missed.
        holder.SetActive(false);
        map = holder.AddComponent<MapMgrInteraction>();
        // The 400 on each side stand for the margin of 4 metres, which leaves 68 - 4 = 64 and 42 -
        // 4 = 38 metres from the middle.
        map.limitBorder = new RectOffset(400, 400, 400, 400);
        // Camera distances by level, the nearest first: level 0 is at 8, level 3 at 46.
        map.camDisLevel = [8, 16, 26, 46, 0];
        map.criticalLev = 3;
        map.mouseWheelSensitivity = 900;
        Messenger<int>.AddListener("MSG_ClickTerritory", clicked.Add);
        Messenger<int>.AddListener("MSG_TerritoryLODChange", levels.Add);
        holder.SetActive(true);
        Engine.Step();
    }

    public void Dispose() => Engine.Reset();

    [Theory]
    [InlineData(2)]
    [InlineData(1)]
    [InlineData(0)]
    public void ADraggedPointStaysUnderThePointer(int level)
    {
        // Without inertia the map stands still when the pointer does, so each step can be compared
        // exactly.
        map.inertia = false;
        map.CenterMapPosition(new Vector2(3, 2), level);
        hands.MovePointerTo(new Vector2(300, 200));
        hands.Press(MouseButton.Left);
        Engine.Step();
        hands.MovePointerBy(new Vector2(30, 0)); // far enough to count as a drag
        Engine.Step();
        // The point is taken only after the drag has been recognised, at 300 + 30 = 330, so
        // whatever the map did during the first 30 pixels does not count.
        var held = PointAt(new Vector2(330, 200));
        // The moves add up from (330, 200) to (530, 290), (380, 510) and (440, 330), all within
        // the window.
        foreach (var way in new Vector2[] { new(200, 90), new(-150, 220), new(60, -180) })
        {
            hands.MovePointerBy(way);
            Engine.Step();
            AssertNear(held, PointAt(Input.PointerPosition));
            AssertInside();
        }
    }

    [Theory]
    [InlineData(640, 360)]
    [InlineData(900, 500)]
    [InlineData(330, 160)]
    public void TheWheelKeepsThePointUnderThePointer(float x, float y)
    {
        map.CenterMapPosition(default, 3);
        hands.MovePointerTo(new Vector2(x, y));
        Engine.Step();
        var held = PointAt(new Vector2(x, y));
        var nearest = map.Distance;
        foreach (var notches in new[] { 25, -13 }) // to the nearest distance, where the camera tilts, and back
        {
            hands.TurnWheel(notches);
            // The zoom spreads over several frames, and the point must hold in each of them, not
            // just at the end.
            for (var i = 0; i < 60; i++)
            {
                Engine.Step();
                AssertNear(held, PointAt(new Vector2(x, y)));
                AssertInside();
                nearest = MathF.Min(nearest, map.Distance);
            }
        }

        // The wheel stops exactly at 8, the distance of level 0, and the way back ends beyond the
        // 26 of level 2.
        Assert.Equal((8f, true), (nearest, map.Distance > 26));
        // Each level is reported once as it is reached, without skipping one or flickering between
        // two.
        Assert.Equal([3, 2, 1, 0, 1, 2], levels);
    }

    [Fact]
    public void TwoFingersZoomAboutThePointBetweenThem()
    {
        Host.System = HostSystem.Android;
        map.CenterMapPosition(default, 3);
        var held = PointAt(new Vector2(500, 300));
        // Both fingers keep the same distance from x = 500, so their middle stays while the gap
        // grows from 100 to 800 pixels. Eight times nearer than 46 would be 5.75, which is why the
        // lower bound of 8 is checked too.
        foreach (var half in new[] { 50, 60, 80, 120, 250, 400 })
        {
            hands.Touch(1, new Vector2(500 - half, 300));
            hands.Touch(2, new Vector2(500 + half, 300));
            Engine.Step();
            AssertNear(held, PointAt(new Vector2(500, 300)));
        }

        Assert.InRange(map.Distance, 8, 30);
    }

    [Fact]
    public void APinchEndsWhenAPageBlocksIt()
    {
        Host.System = HostSystem.Android;
        map.CenterMapPosition(default, 3);
        Pinch(50);
        Pinch(60);
        // This distance must still hold at the end: neither the blocked pinch nor the start of the
        // next one may zoom.
        var distance = map.Distance;
        MapMgrInteraction.BlockPinchOperation = true;
        Pinch(250);
        Assert.False(map.InPinch); // so that a finger can move the map
        MapMgrInteraction.BlockPinchOperation = false;
        // The first frame of a new pinch only sets its starting gap. Had the old pinch gone on,
        // the step from 60 to 300 would have zoomed.
        Pinch(300); // a new one
        Assert.Equal((distance, true), (map.Distance, map.InPinch));

        void Pinch(int half)
        {
            hands.Touch(1, new Vector2(500 - half, 300));
            hands.Touch(2, new Vector2(500 + half, 300));
            Engine.Step();
        }
    }

    /// <summary>
    /// Levels 2 and 3 show the even and the odd grid in turn. Level 4 would be even again but keeps
    /// the odd one.
    /// </summary>
    [Theory]
    [InlineData(2, 0.6f, 0)]
    [InlineData(3, 0, 1)]
    [InlineData(4, 0, 1)] // from the farthest level no finer grid is seen
    public void OnlyTheGridOfTheLevelIsSeen(int level, float evenAlpha, float oddAlpha)
    {
        var (even, odd) = (AddGrid(), AddGrid());
        (even.isFloor, odd.isOdd) = (true, true);
        map.CenterMapPosition(default, level);
        Assert.Equal((evenAlpha, oddAlpha), (even.Block.GetFloat("_Alpha"), odd.Block.GetFloat("_Alpha")));

        static WarpWeftObj AddGrid() => new WorldObject("Grid").AddComponent<MeshRenderer>().WorldObject.AddComponent<WarpWeftObj>();
    }

    [Fact]
    public void NothingBeyondThePlayablePartIsSeenWhateverTheWindow()
    {
        // The view must be right at the start too, before anything has centred it.
        AssertInside();
        // The playable part is 128 by 76 metres, about 1.68 to 1. The first two windows are wider
        // than that and the last is taller, so both width and height get to be the limit.
        foreach (var (width, height) in new[] { (1280, 720), (2560, 720), (720, 1280) })
        {
            Screen.SetResolution(width, height);
            foreach (var level in new[] { 4, 2, 0 })
                foreach (var corner in new Vector2[] { new(-68, -42), new(68, 42), new(-68, 42) })
                {
                    map.CenterMapPosition(corner, level);
                    Engine.Step();
                    AssertInside();
                }
        }
    }

    [Fact]
    public void ALookPastTheMapMovesNothing()
    {
        map.CenterMapPosition(default, 2);
        // Half a turn about the x axis makes the camera look away, so no ray meets the map and the
        // wheel has no point to zoom about.
        camera.Transform.Rotation = Mathx.Euler(180, 0, 0);
        var place = camera.Transform.Position;
        map.WheelMove(new Vector3(100, 100, 0), 0.5f);
        Engine.Step();
        Assert.Equal((place, false), (camera.Transform.Position, map.ScreenToWorldPos(new Vector3(100, 100, 0), out _)));
    }

    [Fact]
    public void ATapChoosesATerritoryAndTheNextOneNone()
    {
        map.CenterMapPosition(new Vector2(0, 1), 0); // tilted
        Tap(-5, 4);
        Assert.Equal((42, 42), (map.SelectedObject, map.SelectedTerritory));
        // A second tap on the selected territory drops it, which gives the 0 after the 42 in the
        // clicked list.
        Tap(-5, 4);
        Tap(5, -2);
        // An object can be selected without counting as a territory, so the two properties differ
        // here.
        Assert.Equal((10005, 0), (map.SelectedObject, map.SelectedTerritory));
        map.ResetSelectState();
        map.CenterMapPosition(default, 4); // an overview
        // The tap hits the area of Territory_42, but at this level no second 42 may be reported.
        Tap(-5, 0);
        Assert.Equal([42, 0, 10005, 0], clicked);
    }

    [Fact]
    public void ADoubleTapComesOneLevelNearerToItsPoint()
    {
        map.CenterMapPosition(default, 4);
        map.inertia = false;
        // The point lies just right of the second territory, which ends at x = 9, so the taps
        // select nothing.
        var point = new Vector3(10, -5, 8000);
        Tap(point.X, point.Y);
        Tap(point.X, point.Y);
        Assert.Equal((3, true), (map.CurrentFocusLevel, map.CameraTweenning));
        map.CameraTweenMove(default, 2, force: false, null); // the flight goes on, and only the level changes
        Engine.StepFor(1.1f);
        AssertNear(point, PointAt(Screen.Size / 2));
        // The flight ends at 46, the distance of level 3 that the double tap chose, while the last
        // reported level is the 2 of the later call.
        Assert.Equal((46f, 2), (MathF.Round(map.Distance, 2), levels[^1]));
    }

    /// <summary>
    /// 20 lies between 16 and 25, so levels 1 and 2 enclose it. Distances outside the table get the
    /// pair at its end: 5 gives 0 and 1, 200 gives 3 and 4.
    /// </summary>
    [Theory]
    [InlineData(20, 1, 2)]
    [InlineData(5, 0, 1)]
    [InlineData(200, 3, 4)]
    public void ADistanceIsBetweenTwoLevels(float distance, int nearer, int farther)
    {
        map.camDisLevel = [8, 16, 25, 40, 100];
        map.GetClampLev(distance, out var min, out var max);
        Assert.Equal((nearer, farther), (min, max));
    }

    /// <summary>
    /// Each area reaches 4 metres to both sides of x, so the two cover -9 to -1 and 1 to 9 and do
    /// not touch.
    /// </summary>
    static void AddTerritory(string name, float x)
    {
        var area = new WorldObject(name).AddComponent<PolygonCollider>();
        area.Transform.Position = new Vector3(x, 0, 8000);
        area.Outlines = [[new(-4, -5), new(4, -5), new(4, 5), new(-4, 5)]];
    }

    /// <summary>
    /// Takes a place on the map and converts it to pixels, so that it also works with a tilted
    /// camera. Moving, pressing and releasing each get a frame of their own; otherwise the
    /// recognizers could not see the press.
    /// </summary>
    void Tap(float x, float y)
    {
        var place = camera.WorldToScreenPoint(new Vector3(x, y, 8000));
        hands.MovePointerTo(new Vector2(place.X, place.Y));
        Engine.Step();
        hands.Press(MouseButton.Left);
        Engine.Step();
        hands.Release(MouseButton.Left);
        Engine.Step();
    }

    /// <summary>
    /// Throws when the ray misses the map, so that a test cannot go on with a meaningless point.
    /// </summary>
    Vector3 PointAt(Vector2 screen) => map.ScreenToWorldPos(new Vector3(screen, 0), out var point) ? point : throw new InvalidOperationException("There is no map.");

    /// <summary>
    /// Four corners are enough: what the window shows of a flat map is a quadrilateral, and the
    /// playable part is a rectangle, so with the corners inside everything is. The limits are 64
    /// and 38 metres plus a centimetre for rounding.
    /// </summary>
    void AssertInside()
    {
        foreach (var corner in new Vector2[] { new(0, 0), new(1, 0), new(0, 1), new(1, 1) })
        {
            var point = PointAt(corner * Screen.Size);
            Assert.True(MathF.Abs(point.X) < 64.01f && MathF.Abs(point.Y) < 38.01f, $"{point} is seen.");
        }
    }

    /// <summary>Within a fifth of a pixel next to the map.</summary>
    static void AssertNear(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.003f, $"Expected {expected}, was {actual}.");
}
