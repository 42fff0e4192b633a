/*
 * Feeds finger positions to the swipe recognizer, one per engine step, and collects the directions
 * it reports. The constructor builds the recognizer on a fresh engine and listens to its event.
 * One test draws a single stroke and lifts the finger, the other sets distances in pixels to see
 * one long touch split into several swipes.
 */
using Zarn;

namespace QX4.Tests.Battle;

public class GestureTests
{
    readonly ManualInput hand = new();
    readonly List<SwipeDirection> swipes = [];

    public GestureTests()
    {
        Engine.Reset();
        Input.Source = hand;
        var hub = new WorldObject("Gestures");
        hub.AddComponent<ExtTapsmith>();
        hub.AddComponent<PresentSwipeRecognizer>();
        ExtTapsmith.OnPresentSwipeEvt += gesture => swipes.Add(gesture.Direction);
    }

    [Theory]
    [InlineData(12, 0, 0, SwipeDirection.Right)]
    [InlineData(-8, 8, 0, SwipeDirection.UpperLeft)]
    [InlineData(0, -12, 0, SwipeDirection.Down)]
    [InlineData(12, 0, 6, SwipeDirection.None)] // it curves
    [InlineData(0.1f, 0, 0, SwipeDirection.None)] // hardly a way
    public void AStraightStrokeIsASwipe(float x, float y, float turn, SwipeDirection expected)
    {
        var (place, way) = (new Vector2(600, 300), new Vector2(x, y));
        for (var i = 0; i < 15; i++)
        {
            hand.Touch(0, place);
            Engine.Step();
            place += way;
            // Six degrees a step add up to 84 over the stroke, too much for a straight line. The
            // 0.1 row covers only 1.5 pixels in all.
            way = Vector2.Transform(way, Matrix3x2.CreateRotation(turn * Mathx.DegToRad));
        }

        Assert.Empty(swipes);
        hand.Lift(0);
        Engine.Step();
        Assert.Equal(expected == SwipeDirection.None ? [] : [expected], swipes);
    }

    [Fact]
    public void AFingerThatGoesOnSwipesAgain()
    {
        var recognizer = WorldObject.FindComponent<PresentSwipeRecognizer>()!;
        recognizer.DistanceUnit = DistanceUnit.Pixels;
        recognizer.MinDistance = 20;
        recognizer.MaxDistance = 100;
        // The distances set above take effect through this call.
        recognizer.UpdateParam();
        // The finger covers 250 pixels, so two swipes of 100 are complete and 50 remain open.
        for (var x = 100; x < 360; x += 10) Move(x);
        Assert.Equal([SwipeDirection.Right, SwipeDirection.Right], swipes);

        for (var x = 350; swipes.Count < 3; x += 10) Move(x);
        Lift(); // right after a stroke; the next one counts from where the finger comes down
        Move(600);
        // Only 25 pixels, above the minimum of 20. Measured from the last touch near 400, the way
        // would lead right instead.
        Move(575);
        Move(574);
        Lift();
        Assert.Equal(SwipeDirection.Left, swipes[^1]);

        void Move(int x)
        {
            hand.Touch(0, new Vector2(x, 300));
            Engine.Step();
        }

        void Lift()
        {
            hand.Lift(0);
            Engine.Step();
        }
    }
}
