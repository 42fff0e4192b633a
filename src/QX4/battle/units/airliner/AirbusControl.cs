using Nexo;
using Zarn.SM;

namespace Zarn;

/// <summary>
/// Moves the escorted airliner, with a state for each phase: opening flight, route, holding circle, landing and roll-out. The master client runs the
/// states; on other clients they only follow, so that any of them can take over.
/// </summary>
public class AirbusControl : SceneBehaviour
{
    StateMachine stateMachine;

    /// <summary>Nose-down angle for the descent in degrees.</summary>
    [Stored] public float tiltAngleLanding = 20;

    /// <summary>Seconds until that angle is reached.</summary>
    [Stored] public float rotateTime = 5;

    /// <summary>The share of the heading error that is corrected per second.</summary>
    [Stored] public float rotateYSpeed = 1;

    [Stored] public SoundController? flyAudio;
    [Stored] public WorldObject? wheel;

    /// <summary>Speed in metres per second.</summary>
    public float MoveSpeed { get; set; }

    /// <summary>True after the touch-down.</summary>
    public bool IsLanded { get; set; }

    public AirbusState? State => stateMachine.Current as AirbusState;

    /// <summary>True during the opening cutscene of the Escort, in which all planes fly straight ahead.</summary>
    internal static bool IsOpening =>
        (BattlefieldMgr.Exist ? BattlefieldMgr.Inst.GameTime / 1000 : 0) < CfgDataCollection.GetEscortAirbusCfgData().BeforeStartTime;

    /// <summary>The speed on the way from the start to the circle.</summary>
    internal static float RouteSpeed
    {
        get
        {
            var route = CfgDataCollection.GetEscortAirbusCfgData();
            return Vector3.Distance(route.GetAirbusPoint(0).Position, route.GetAirbusPoint(1).Position) / route.AirbusFlyTime;
        }
    }

    /// <summary>Starts a round: 2 for the circle, 3 for the landing, 4 for the roll-out. Every client calls it.</summary>
    public void OnEnterNextRound(int roundIndex)
    {
        if (roundIndex > 1 && MiniMapManager.Exist) MiniMapManager.Inst.HideAirbusLine();
        if (!Enabled || roundIndex is < 2 or > 4) return; // a lost airliner is not enabled

        // Who joins late has missed the rounds before, and each of them leaves the airliner where the next one begins.
        Begin();
        if (State is AirbusMovieFly) stateMachine.EnterState<AirbusFly>();
        if (roundIndex == 4 && !IsLanded && State is not AirbusLanding) stateMachine.EnterState<AirbusLanding>();

        switch (roundIndex)
        {
            case 2: stateMachine.EnterState<AirbusCircling>(); break;
            case 3: stateMachine.EnterState<AirbusLanding>(); break;
            case 4: stateMachine.EnterState<AirbusSliding>(); break;
        }
    }

    internal void Place(Coord coord) => Transform.SetPose(coord.Position, Mathx.Euler(coord.Angle));

    protected override void OnCreated() => stateMachine = new StateMachine(this);

    protected override void OnStart() => Begin();

    protected override void OnUpdate()
    {
        if (TimeEx.IsPaused || BattleManager.IsGameOver) return;
        if (BattleContext.IsMasterClient) stateMachine.Update();
        else State?.OnFollow();
    }

    void Begin()
    {
        if (State != null) return;
        MoveSpeed = RouteSpeed;
        stateMachine.EnterState<AirbusMovieFly>();
    }
}
