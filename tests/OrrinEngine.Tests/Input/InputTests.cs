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
}
