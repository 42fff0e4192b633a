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

    static FightOperateController Controls => FightOperateController.Inst;

    bool isSpeedingUp;
    bool isSpeedingDown;
    bool isMouseFree;
    bool wasPaused;
    bool isOver;

    protected override void OnUpdate()
    {
        KeepMouse();
        if (TimeEx.IsPaused || isOver) return;
        if (Changes(PilotAction.SpeedUp, ref isSpeedingUp))
        {
            if (isSpeedingUp) Controls.SpeedingUp();
            else Controls.CanncelSpeedingUp();
        }

        if (Changes(PilotAction.SpeedDown, ref isSpeedingDown))
        {
            if (isSpeedingDown) Controls.SpeedingDown();
            else Controls.CancelSpeedingDown();
        }

        foreach (var (action, manoeuvre) in manoeuvres)
            if (PilotKeys.WasPressed(action))
                Controls.TryAerobatic(manoeuvre);

        if (PilotKeys.WasPressed(PilotAction.SwitchCamera)) Controls.SwitchCamera();
    }

    protected override void OnCreated() => Messenger.AddListener("GameOver", OnGameOver);

    protected override void OnDestroyed() => Messenger.RemoveListener("GameOver", OnGameOver);

    protected override void OnDisabled()
    {
        Input.IsPointerCaptured = false;
        EventSystem.Navigates = true;
        (isSpeedingUp, isSpeedingDown) = (false, false);
    }

    static bool Changes(PilotAction action, ref bool isHeld)
    {
        var before = isHeld;
        isHeld = PilotKeys.IsDown(action);
        return isHeld != before;
    }

    void OnGameOver() => isOver = true;

    /// <summary>A pause and the end of the battle need the pointer; Escape frees it, and a click takes it again.</summary>
    void KeepMouse()
    {
        var isPaused = TimeEx.IsPaused;
        if (isPaused || Input.WasPressed(MouseButton.Left) && !EventSystem.IsOverInterface())
            isMouseFree = false;
        else if (Input.WasPressed(Key.Escape) && !wasPaused)
            isMouseFree = true;

        wasPaused = isPaused;
        var flies = !isPaused && !isOver && !EventSystem.IsTyping;
        Input.IsPointerCaptured = flies && !isMouseFree;
        EventSystem.Navigates = !flies;
    }
}
