using UIBinding;

namespace Zarn;

/// <summary>The data on the player's flight for the battle's page. It is hidden during cutscenes and without a plane.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class FlightReadings : VistaMonoContext
{
    /// <summary>Seconds between two updates of the numbers. Faster ones can't be read.</summary>
    const float FigureInterval = 0.2f;

    const float FadeSeconds = 0.3f;
    const float LowEnergy = 0.25f;
    const float LevelDegrees = 5; // of pitch, up to which the plane neither climbs nor dives

    [Stored] public CanvasGroup Group;
    [Stored] public Tape SpeedTape;
    [Stored] public Tape HeightTape;
    [Stored] public Tape CourseTape;
    [Stored] public PitchLadder Ladder;

    readonly IntProperty _privateSpeedProperty = new();
    readonly IntProperty _privateHeightProperty = new();
    readonly IntProperty _privateHeadingProperty = new();
    readonly FloatProperty _privateEnergyProperty = new();
    readonly BoolProperty _privateIsEnergyLowProperty = new();
    readonly IntProperty _privateDoingProperty = new();

    /// <summary>Whether the plane's present activity is shown. In a fight, plain flight is not mentioned.</summary>
    readonly BoolProperty _privateIsDoingShownProperty = new(true);

    /// <summary>Whether speed and height are shown. They are hidden while the close views show their own.</summary>
    readonly BoolProperty _privateHasFiguresProperty = new(true);

    readonly BoolProperty _privateIsLookingAroundProperty = new();
    readonly BoolProperty _privateIsFightingProperty = new();

    double nextFigures;

    /// <summary>True after the first enemy has appeared. The scales are then hidden in favour of the markers; the numbers stay.</summary>
    public bool IsFighting { get => _privateIsFightingProperty.GetValue(); private set => _privateIsFightingProperty.SetValue(value); }

    /// <summary>Prepares textures and glyphs while the battle is still black, so that they don't delay it.</summary>
    protected override void OnStart()
    {
        CfgDataCollection.GetMiscCfgData();
        Rehearsal.AskFor();
    }

    protected override void OnLateUpdate()
    {
        var plane = FightOperateController.Inst.playerPlaneAction;
        var isFlying = plane.Exists() && Radar.NeedDisplayArrows();
        var brightness = FadeControl.Exist ? 1 - FadeControl.Inst.Darkness : 1; // after a film the picture is still black
        Group.Alpha = MathF.Min(Group.Alpha + (isFlying ? 1 : -1) * Time.UnscaledDelta / FadeSeconds, brightness);
        if (!isFlying) return;

        _privateEnergyProperty.SetValue(plane!.GetEnergyProgress());
        _privateIsEnergyLowProperty.SetValue(plane.GetEnergyProgress() < LowEnergy);
        var doing = DoingOf(plane);
        _privateDoingProperty.SetValue((int)doing);
        _privateIsDoingShownProperty.SetValue(!IsFighting || doing >= FlightActivity.Accelerating);
        _privateIsLookingAroundProperty.SetValue(CameraManager.IsCameraActive(CameraType.SecCam));
        IsFighting = IsFighting || CombatReadings.HasEnemies(onGround: false) || CombatReadings.HasEnemies(onGround: true);
        _privateHasFiguresProperty.SetValue(!ThirdControl.CanExecution);
        if (!ThirdControl.CanExecution) ShowFigures(plane);
    }

    static FlightActivity DoingOf(PlayerPlaneAction plane) => plane.GetActiveAerobaticType() switch
    {
        _ when plane.IsAutoPilot => FlightActivity.AutoPilot,
        AerobaticType.Climbout => FlightActivity.ClimbingOut,
        AerobaticType.FlipFlop => FlightActivity.TurningBack,
        AerobaticType.RollLeft or AerobaticType.RollRight => FlightActivity.Rolling,
        _ when !FightOperateController.Inst.PlaneInAir => FlightActivity.OnGround,
        _ when plane.InSpeedUp => FlightActivity.Accelerating,
        _ when plane.InSpeedDown => FlightActivity.Braking,
        _ => ThirdControl.PitchOf(plane.Transform.Forward) switch
        {
            > LevelDegrees => FlightActivity.Climb,
            < -LevelDegrees => FlightActivity.Descent,
            _ => FlightActivity.Cruise,
        },
    };

    void ShowFigures(PlayerPlaneAction plane)
    {
        var speed = plane.GetSpeed() * CfgDataCollection.GetMiscCfgData().PlaneSpeedDisplayScale;
        var (height, course) = (plane.Transform.Position.Y, ThirdControl.CourseOf(plane.Transform.Forward));
        CourseTape.Show(course);
        if (!IsFighting)
        {
            SpeedTape.Show(speed);
            HeightTape.Show(height);
            Ladder.Show(plane.Transform);
        }

        if (Time.RealSinceStartup < nextFigures) return;
        nextFigures = Time.RealSinceStartup + FigureInterval;
        _privateSpeedProperty.SetValue(ThirdControl.SpeedFigureOf(speed));
        _privateHeightProperty.SetValue((int)height);
        _privateHeadingProperty.SetValue(ThirdControl.FigureOf(course));
    }
}
