/*
 * Checks the gesture recognizers with made-up fingers. All of them sit on one WorldObject beside
 * GestureEar and watch the same touches, so one stroke may be told by several. A recognized
 * gesture reaches the ear as a call to the method of its message name, such as OnTap. The ear
 * notes the calls, and Said returns them and empties the list. HookRecognizer shows how a new
 * gesture is added.
 */
namespace OrrinEngine.Tests;

public class GestureTests
{
    readonly TestPage page = new();
    readonly GestureEar ear = new WorldObject("Gestures").AddComponent<GestureEar>();

    public GestureTests()
    {
        ear.WorldObject.AddComponent<TapRecognizer>();
        ear.WorldObject.AddComponent<TapRecognizer>().RequiredTaps = 2;
        ear.WorldObject.AddComponent<SwipeRecognizer>();
        ear.WorldObject.AddComponent<DragRecognizer>();
        ear.WorldObject.AddComponent<LongPressRecognizer>();
        ear.WorldObject.AddComponent<PinchRecognizer>();
        ear.WorldObject.AddComponent<TwistRecognizer>();
        ear.WorldObject.AddComponent<HookRecognizer>();
    }

    [Fact]
    public void TapsAndDoubleTaps()
    {
        page.Click(400, 300);
        Assert.Equal("tap", ear.Said());
        page.Click(400, 300);
        // The recognizer for single taps knows nothing of the other, so the second click is told
        // as a tap and as a double tap.
        Assert.Equal("tap, double tap", ear.Said());
        // After a second the earlier taps no longer count, so the next one is the first again.
        Engine.StepFor(1);
        page.Click(400, 300);
        Assert.Equal("tap", ear.Said());
    }

    [Fact]
    public void ALongPressComesWhileTheFingerIsStillDown()
    {
        page.MoveTo(400, 300);
        page.Press();
        Engine.StepFor(0.5);
        Assert.Equal("", ear.Said());
        // Held for 1.5 seconds by now. The gesture is told during the hold, and the release adds
        // nothing.
        Engine.StepFor(1);
        Assert.Equal("long press", ear.Said());
        page.Release();
        Assert.Equal("", ear.Said());
    }

    [Fact]
    public void AStrokeIsDraggedAndSwiped()
    {
        page.Drag(new Vector2(100, 300), new Vector2(300, 300));
        // The way of 200 is taken in five steps of 40. The first only starts the drag and reports
        // no move; on release the swipe comes before the drag's end.
        Assert.Equal("drag Started 0, drag Updated 40, drag Updated 40, drag Updated 40, drag Updated 40, swipe Right, drag Ended 0", ear.Said());
    }

    [Fact]
    public void GesturesThatBeginOnTheInterfaceStayThere()
    {
        // Covers x 0 to 200, so the stroke from 100 begins on it and stays the interface's even
        // after it has left.
        page.Add<Image>(0, 0, 200, 600);
        page.Drag(new Vector2(100, 300), new Vector2(700, 300));
        // The turn is read with the next step, when the pointer is back over the image, so it must
        // not pinch either.
        page.Hands.TurnWheel(1);
        page.MoveTo(100, 300);
        Assert.Equal("", ear.Said());

        // A filter of one's own replaces the check for the interface.
        Gestures.Filter = (_, _) => true;
        page.Click(100, 300);
        Assert.Equal("tap", ear.Said());
    }

    [Fact]
    public void TwoFingersPinchAndTwistAndTheWheelPinches()
    {
        // The fingers are 100, 120 and 140 apart. The pinch starts at 120, so its first update is
        // 20.
        Put(300, 300, 400, 300);
        Put(290, 300, 410, 300);
        Put(280, 300, 420, 300);
        Assert.Equal("pinch Started 0, pinch Updated 20", ear.Said());
        // From here on the distance stays 140 and only the angle changes, by 90 degrees each time,
        // so that the pinch keeps silent.
        Put(350, 230, 350, 370);
        Put(420, 300, 280, 300);
        Assert.Equal("twist Started, twist Updated 90", ear.Said());
        page.Hands.Lift(0);
        page.Hands.Lift(1);
        Engine.Step();
        Assert.Equal("pinch Ended 0, twist Ended", ear.Said());

        // A wheel has no fingers to lift, so one notch starts, updates and ends a pinch in a
        // single frame.
        page.Hands.TurnWheel(1);
        Engine.Step();
        Assert.Equal("pinch Started 0, pinch Updated 60, pinch Ended 0", ear.Said());

        void Put(float x0, float y0, float x1, float y1)
        {
            page.Hands.Touch(0, new Vector2(x0, y0));
            page.Hands.Touch(1, new Vector2(x1, y1));
            Engine.Step();
        }
    }

    [Fact]
    public void AnOwnGestureIsToldByItsName()
    {
        page.MoveTo(100, 100);
        page.Press();
        // Up alone gives a way of (0, 200), which is still in progress; the next move makes it
        // (200, 200) and completes the hook.
        page.MoveTo(100, 300);
        page.MoveTo(300, 300);
        Assert.Contains("hook", ear.Said());
    }

    /// <summary>
    /// Each direction takes the 45 degrees around it: (-1, -0.01) is still Left, while (-2, -2.1)
    /// lies next to the diagonal. A stroke without length has no direction.
    /// </summary>
    [Theory]
    [InlineData(1, 0.1f, SwipeDirection.Right)]
    [InlineData(0, 5, SwipeDirection.Up)]
    [InlineData(-1, 0, SwipeDirection.Left)]
    [InlineData(-1, -0.01f, SwipeDirection.Left)]
    [InlineData(-2, -2.1f, SwipeDirection.LowerLeft)]
    [InlineData(3, -3, SwipeDirection.LowerRight)]
    [InlineData(0, 0, SwipeDirection.None)]
    public void AStrokeHasTheNearestOfEightDirections(float x, float y, SwipeDirection direction) =>
        Assert.Equal(direction, Gestures.GetSwipeDirection(new Vector2(x, y)));

    sealed class HookGesture : Gesture;

    /// <summary>Up, then to the right.</summary>
    sealed class HookRecognizer : GestureRecognizer<HookGesture>
    {
        protected override string DefaultEventMessageName => "OnHook";

        protected override Recognition OnRecognize(HookGesture gesture, FingerList touches)
        {
            // A second finger ends the attempt for good, whatever way the first has gone.
            if (touches.Count != 1) return Recognition.Failed;
            var way = touches.AveragePosition - gesture.StartPosition;
            return way is { X: > 100, Y: > 100 } ? Recognition.Recognized : Recognition.InProgress;
        }
    }

    sealed class GestureEar : SceneBehaviour
    {
        readonly List<string> heard = [];

        public string Said()
        {
            var said = string.Join(", ", heard);
            heard.Clear();
            return said;
        }

        void OnTap(TapGesture gesture) => heard.Add("tap");
        void OnDoubleTap(TapGesture gesture) => heard.Add("double tap");
        void OnSwipe(SwipeGesture gesture) => heard.Add($"swipe {gesture.Direction}");
        void OnDrag(DragGesture gesture) => heard.Add($"drag {gesture.Phase} {gesture.DeltaMove.X:0}");
        void OnLongPress(LongPressGesture gesture) => heard.Add("long press");
        void OnPinch(PinchGesture gesture) => heard.Add($"pinch {gesture.Phase} {gesture.Delta:0}");
        /// <summary>
        /// A zero is left out, so the start and the end of a twist carry no number.
        /// </summary>
        void OnTwist(TwistGesture gesture) => heard.Add(gesture.DeltaRotation == 0 ? $"twist {gesture.Phase}" : $"twist {gesture.Phase} {gesture.DeltaRotation:0}");
        void OnHook(HookGesture gesture) => heard.Add("hook");
    }
}
