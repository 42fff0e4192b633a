namespace Zarn;

/// <summary>
/// An on-screen button for an action that also has a key. It acts when it is pressed, and shows the name of the key or gamepad button until the
/// player knows it, except on touch screens.
/// </summary>
public class BattleButton : SceneBehaviour, IPointerDownHandler, IPointerUpHandler
{
    [Stored] public PilotAction Action;
    [Stored] public WorldObject? KeyCap;
    [Stored] public Text? KeyName;

    bool? namesGamepad;
    bool isHeld;

    static FightOperateController Controls => FightOperateController.Inst;

    public void OnPointerDown(PointerEvent pointer)
    {
        isHeld = true;
        if (Action == PilotAction.Cannon) Controls.ShootingCannon();
        else if (Action == PilotAction.SpeedUp) Controls.SpeedingUp();
        else if (Action == PilotAction.SpeedDown) Controls.SpeedingDown();
        else if (Controls.playerPlaneAction.Exists()) PilotCommands.Run(Action, Controls.playerPlaneAction);
    }

    public void OnPointerUp(PointerEvent pointer) => Release();

    /// <summary>Releases the button if it is pressed.</summary>
    public void Release()
    {
        if (!isHeld || !FightOperateController.Exist) return;
        isHeld = false;
        if (Action == PilotAction.Cannon) Controls.CancelShootingCannon();
        else if (Action == PilotAction.SpeedUp) Controls.CanncelSpeedingUp();
        else if (Action == PilotAction.SpeedDown) Controls.CancelSpeedingDown();
    }

    protected override void OnEnabled() => NameKey(); // the button may appear after this frame's updates

    protected override void OnDisabled() => Release();

    protected override void OnUpdate() => NameKey();

    void NameKey()
    {
        KeyCap.OrNull()?.SetActive(Host.IsDesktop && !KeyPractice.Knows(Action));
        if (namesGamepad == Input.UsesGamepad || !KeyName.Exists()) return;
        (namesGamepad, KeyName.text) = (Input.UsesGamepad, PilotKeys.NameOf(Action));
    }
}
