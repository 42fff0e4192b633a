using Raylib_cs;

namespace OrrinEngine;

/// <summary>The mouse's buttons and place. A click that is over within one frame, as a touchpad's tap is, counts too.</summary>
/// <remarks>
/// Raylib only tells whether a button is down now. But it takes each button for a finger as well, and lifts that finger when the
/// button is let go: a finger that we have put down and that is gone gives the click away.
/// </remarks>
sealed class WindowMouse
{
    const uint FingerUp = 14, FingerDown = 15; // among Raylib's automation events

    readonly Button[] buttons = new Button[(int)MouseButton.Forward + 1];

    /// <summary>Position in pixels from the top left.</summary>
    public Vector2 Position { get; private set; }

    public bool IsDown(MouseButton button) => buttons[(int)button].IsHeld || buttons[(int)button].IsTapped;

    public void Refresh()
    {
        if (!buttons[(int)MouseButton.Left].IsTapped) Position = Raylib.GetMousePosition(); // a tap ends where it began
        for (var i = 0; i < buttons.Length; i++)
        {
            ref var button = ref buttons[i];
            button.IsTapped = button.IsWatched && !button.IsHeld && !IsButtonOrFingerDown(i);
            Play(FingerUp, i);
            button.IsHeld = IsButtonOrFingerDown(i);
            Play(FingerDown, i);
            button.IsWatched = IsButtonOrFingerDown(i);
        }
    }

    static bool IsButtonOrFingerDown(int button) => Raylib.IsMouseButtonDown((Raylib_cs.MouseButton)button);

    static unsafe void Play(uint type, int finger)
    {
        var happening = new AutomationEvent { Type = type };
        happening.Params[0] = finger;
        Raylib.PlayAutomationEvent(happening);
    }

    record struct Button(bool IsHeld, bool IsTapped, bool IsWatched);
}
