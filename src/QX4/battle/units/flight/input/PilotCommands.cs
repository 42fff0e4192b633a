namespace Zarn;

/// <summary>Performs the actions of a desktop pilot's keys, and captures the mouse while it steers.</summary>
public class PilotCommands : SceneBehaviour
{
    const int Red = 9;

    static readonly PilotAction[] actions = Enum.GetValues<PilotAction>();

    static readonly (PilotAction Action, AerobaticType Manoeuvre)[] manoeuvres =
    [
        (PilotAction.RollLeft, AerobaticType.RollLeft),
        (PilotAction.RollRight, AerobaticType.RollRight),
        (PilotAction.TurnBack, AerobaticType.FlipFlop),
        (PilotAction.ClimbOut, AerobaticType.Climbout),
    ];

    static readonly (PilotAction Action, Action<PlayerPlaneAction> Command)[] commands =
    [
        (PilotAction.Missile, _ => Controls.LaunchMissile()),
        (PilotAction.GroundMissile, _ => Controls.LaunchMissileGr()),
        (PilotAction.Decoy, _ => Controls.LaunchDecoy()),
        (PilotAction.DogFight, _ => Controls.Dfm()),
        (PilotAction.MissileCamera, _ => TraceCameraUtil.Inst.ToggleTrace()),
        (PilotAction.NextTarget, plane => plane.ChangeAirMissileGlobalTarget()),
        (PilotAction.SwitchCamera, _ => Controls.SwitchCamera()),
        (PilotAction.Smoke, plane => plane.DoReleaseColorSmoke(SmokeColor)),
        (PilotAction.OrderAttack, _ => WingmanOrders.Give(WingmanOrders.Attack)),
        (PilotAction.OrderCover, _ => WingmanOrders.Give(WingmanOrders.Cover)),
        (PilotAction.OrderGather, _ => WingmanOrders.Give(WingmanOrders.Gather)),
    ];

    /// <summary>The smoke's colour as chosen in the hangar, an id of the smoke palette.</summary>
    static int SmokeColor => Preferences.GetInt("SmokeColor", Red);

    static FightOperateController Controls => FightOperateController.Inst;

    PilotAction? throttle; // the speed key that the plane follows
    bool isFiring;
    bool isMouseFree;
    bool wasPaused;
    bool isOver;

    /// <summary>True if a page lies over the battle and takes the keys and the mouse. A battle with other players goes on behind it.</summary>
    public static bool IsInMenu => TimeEx.IsPaused || PageMgr.Top.OrNull()?.PageType is PageType.PopPage or PageType.BlockPage;

    /// <summary>Performs an action as if its key was pressed. Actions that depend on holding a key do nothing.</summary>
    public static void Run(PilotAction action, PlayerPlaneAction plane) => Array.Find(commands, row => row.Action == action).Command?.Invoke(plane);

    static bool IsOrder(PilotAction action) => action is PilotAction.OrderAttack or PilotAction.OrderCover or PilotAction.OrderGather;

    protected override void OnUpdate()
    {
        var comesFromPage = wasPaused; // the button that closed it is no command
        KeepMouse();
        var isInFilm = EnterAnimMgr.IsAnimPlaying || (BattleManager.Exist && BattleManager.Inst.IsInMovie);
        var listens = !IsInMenu && !comesFromPage && !isOver && !isInFilm;
        var isCooling = GetComponent<PlayerPlaneAction>().OrNull() is { IsCannonCooling: true }; // it would ignore the press, which then comes afterwards
        FollowTrigger(listens && !isCooling && PilotKeys.IsDown(PilotAction.Cannon));
        if (!listens) return;

        foreach (var action in actions)
            if (PilotKeys.WasPressed(action) && (!IsOrder(action) || WingmanOrders.CanGive)) // without wingmen an order teaches nothing
                KeyPractice.Count(action);

        FollowSpeedKeys();
        foreach (var (action, manoeuvre) in manoeuvres)
            if (PilotKeys.WasPressed(action))
                Controls.TryAerobatic(manoeuvre);

        foreach (var (action, command) in commands)
            if (PilotKeys.WasPressed(action) && GetComponent<PlayerPlaneAction>().OrNull() is { } plane)
                command(plane);
    }

    protected override void OnCreated() => Messenger.AddListener("GameOver", OnGameOver);

    protected override void OnDestroyed() => Messenger.RemoveListener("GameOver", OnGameOver);

    protected override void OnDisabled()
    {
        Input.IsPointerCaptured = false;
        EventSystem.Navigates = true;
        (throttle, isFiring) = (null, false);
    }

    void FollowTrigger(bool isHeld)
    {
        if (isHeld == isFiring) return;
        if (isHeld && Controls.playerPlaneAction.OrNull() is { IsCannonCooling: true }) return; // the cannon would ignore the press: it waits
        isFiring = isHeld;
        if (isHeld)
            Controls.ShootingCannon();
        else
            Controls.CancelShootingCannon();
    }

    /// <summary>Handles the keys for speeding up and braking. If both are held the brake wins, and the other one counts again afterwards.</summary>
    void FollowSpeedKeys()
    {
        PilotAction? wanted = PilotKeys.IsDown(PilotAction.SpeedDown) ? PilotAction.SpeedDown : PilotKeys.IsDown(PilotAction.SpeedUp) ? PilotAction.SpeedUp : null;
        if (wanted == throttle) return;
        if (throttle == PilotAction.SpeedUp) Controls.CanncelSpeedingUp();
        if (throttle == PilotAction.SpeedDown) Controls.CancelSpeedingDown();
        if (wanted == PilotAction.SpeedUp) Controls.SpeedingUp();
        if (wanted == PilotAction.SpeedDown) Controls.SpeedingDown();
        throttle = wanted;
    }

    void OnGameOver() => isOver = true;

    /// <summary>Captures or frees the mouse. Pages and the end of the battle need the pointer; Escape frees it, and a click captures it again.</summary>
    void KeepMouse()
    {
        var isPaused = IsInMenu;
        if (isPaused || Input.WasPressed(MouseButton.Left) && !EventSystem.IsOverInterface())
            isMouseFree = false;
        else if (Input.WasPressed(Key.Escape) && !wasPaused && !EventSystem.IsTyping)
            isMouseFree = true;

        wasPaused = isPaused;
        var flies = !isPaused && !isOver && !EventSystem.IsTyping;
        Input.IsPointerCaptured = flies && !isMouseFree;
        EventSystem.Navigates = !flies;
    }
}
