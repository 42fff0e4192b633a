namespace Zarn;

/// <summary>Turns a desktop pilot's keys into what the plane does, and keeps the mouse while it steers.</summary>
public class PilotCommands : SceneBehaviour
{
    static readonly (PilotAction Action, AerobaticType Manoeuvre)[] manoeuvres =
    [
        (PilotAction.RollLeft, AerobaticType.RollLeft),
        (PilotAction.RollRight, AerobaticType.RollRight),
        (PilotAction.TurnBack, AerobaticType.FlipFlop),
        (PilotAction.ClimbOut, AerobaticType.Climbout),
    ];

    bool isSpeedingUp;
    bool isSpeedingDown;
    bool isMouseFree; // let go with Escape until the next click

    protected override void OnUpdate()
    {
        KeepMouse();
        if (TimeEx.IsPaused) return;
        Hold(PilotAction.SpeedUp, "UpSpeedAction", ref isSpeedingUp);
        Hold(PilotAction.SpeedDown, "DownSpeedAction", ref isSpeedingDown);
        foreach (var (action, manoeuvre) in manoeuvres)
            if (PilotKeys.WasPressed(action))
                Messenger<int>.Broadcast("StartAerobatic", (int)manoeuvre, MessengerMode.DontRequireListener);
    }

    protected override void OnDisabled()
    {
        Input.IsPointerCaptured = false;
        EventSystem.Navigates = true;
        (isSpeedingUp, isSpeedingDown) = (false, false);
    }

    static void Hold(PilotAction action, string message, ref bool isHeld)
    {
        if (isHeld == PilotKeys.IsDown(action)) return;
        isHeld = !isHeld;
        Messenger<bool>.Broadcast(message, isHeld, MessengerMode.DontRequireListener);
    }

    void KeepMouse()
    {
        if (Input.WasPressed(Key.Escape)) isMouseFree = true;
        if (Input.WasPressed(MouseButton.Left) && !EventSystem.IsOverInterface()) isMouseFree = false;
        var flies = !TimeEx.IsPaused && !EventSystem.IsTyping;
        Input.IsPointerCaptured = flies && !isMouseFree;
        EventSystem.Navigates = !flies;
    }
}
