/*
 * Checks what Input tells about keys, mouse, gamepad and sticks. Each test changes the made-up
 * hands of TestPage and then steps the engine, since Input takes over their state once a frame.
 * WasPressed, WasTyped and the touch phases hold for that one frame, so they are read after each
 * step.
 */
namespace OrrinEngine.Tests;

public class InputTests
{
    readonly TestPage page = new();

    [Fact]
    public void AHeldKeyIsPressedOnceAndTypedAgainAndAgain()
    {
        var (pressed, typed) = (0, 0);
        page.Hands.Press(Key.Backspace);
        for (var frame = 0; frame < 60; frame++)
        {
            Engine.Step();
            if (Input.WasPressed(Key.Backspace)) pressed++;
            if (Input.WasTyped(Key.Backspace)) typed++;
        }

        Assert.Equal(1, pressed);
        // One for the press itself, the others from repeating while the key is held for 60 frames.
        Assert.InRange(typed, 10, 20);
        page.Hands.Release(Key.Backspace);
        Engine.Step();
        Assert.True(Input.WasReleased(Key.Backspace));
    }

    [Fact]
    public void TheHeldMouseIsFingerZero()
    {
        page.MoveTo(100, 50);
        var phases = new List<string>();
        page.Hands.Press(MouseButton.Left);
        Note();
        page.Hands.MovePointerBy(new Vector2(5, 0));
        Note();
        // A frame without a change makes the touch Stationary. After the release it lasts one more
        // frame as Ended and is then gone.
        Note();
        page.Hands.Release(MouseButton.Left);
        Note();
        Note();

        Assert.Equal(["Began 100", "Moved 105", "Stationary 105", "Ended 105", "none"], phases);

        void Note()
        {
            Engine.Step();
            phases.Add(Input.Touches.Length == 0 ? "none" : $"{Input.Touches[0].Phase} {Input.Touches[0].Position.X}");
        }
    }

    /// <summary>The hints on the screen name the buttons of what the player has in his hands.</summary>
    [Fact]
    public void AnUnpluggedGamepadIsNoLongerInUse()
    {
        page.Hands.Press(GamepadButton.South);
        Engine.Step();
        page.Hands.Release(GamepadButton.South);
        Engine.Step();
        Assert.True(Input.UsesGamepad);
        page.Hands.UnplugGamepad();
        Engine.Step();
        Assert.False(Input.UsesGamepad);
    }

    /// <summary>
    /// The numbers fit a dead radius of 0.12, with the rest stretched to the full range: (0.56 -
    /// 0.12) / 0.88 is 0.5. The length of both axes together counts, so a small y of 0.02 survives
    /// beside a large x.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 0.05f, 0, 0)] // a worn stick never rests quite in the middle
    [InlineData(0.56f, 0, 0.5f, 0)]
    [InlineData(0.9f, 0.02f, 0.886f, 0.0197f)] // nearly along an axis, yet not caught by it
    [InlineData(0, -1, 0, -1)]
    public void AStickHasOneRoundDeadZone(float x, float y, float expectedX, float expectedY)
    {
        page.Hands.Push(GamepadAxis.RightX, x);
        page.Hands.Push(GamepadAxis.RightY, y);
        Engine.Step();
        Assert.Equal(expectedX, Input.Axis(GamepadAxis.RightX), 0.001f);
        Assert.Equal(expectedY, Input.Axis(GamepadAxis.RightY), 0.001f);
    }
}
