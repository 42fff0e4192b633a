using Zarn;

namespace Restless;

/// <summary>A player's hands. A key or a click lasts a frame, and what was done last is remembered for a finding.</summary>
sealed class Hands
{
    const int Memory = 20;

    readonly ManualInput input = new();
    readonly TestPilot pilot;
    readonly Queue<string> deeds = [];
    string? button; // clicked last
    Key? key;
    bool isClicking;

    public Hands()
    {
        Input.Source = input;
        pilot = new TestPilot(input);
    }

    public IEnumerable<string> LastDeeds => deeds;

    /// <summary>How often the same button was clicked in vain, with no other one in between.</summary>
    public int RepeatedClicks { get; private set; }

    /// <summary>Ends the last press. False if there was none.</summary>
    public bool Release()
    {
        if (key is { } pressed) input.Release(pressed);
        if (isClicking) input.Release(MouseButton.Left);
        var hadPressed = key != null || isClicking;
        (key, isClicking) = (null, false);
        return hadPressed;
    }

    public void Press(Key which)
    {
        Remember($"presses {which}");
        input.Press(which);
        key = which;
    }

    public void Click(Target target)
    {
        Remember($"clicks {target.Name}");
        RepeatedClicks = target.Name == button ? RepeatedClicks + 1 : 1;
        button = target.Name;
        input.MovePointerTo(target.Place);
        input.Press(MouseButton.Left);
        isClicking = true;
    }

    public void Type(string text)
    {
        Remember($"types {text}");
        input.Type(text);
    }

    /// <summary>Flies for a frame as the test pilot does.</summary>
    public void Fly() => pilot.Step();

    /// <summary>Turns the nose towards the ground for a frame.</summary>
    public void Dive()
    {
        var isSteep = BattleContext.Player.OrNull()?.GetComponent<FlyController>().OrNull()?.inputSystem is DesktopInputSystem { Aim.Goal.Y: < -0.7f };
        if (!isSteep) input.MovePointerBy(new Vector2(0, -20));
    }

    public void LetGoOfStick() => pilot.LetGo();

    /// <summary>The last click has brought something.</summary>
    public void ForgetButton() => button = null;

    public void Remember(string deed)
    {
        Log.Info($"The player {deed}.");
        deeds.Enqueue($"{Time.RealSinceStartup:0.0} {deed}");
        if (deeds.Count > Memory) deeds.Dequeue();
    }
}
