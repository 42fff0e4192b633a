namespace Zarn;

/// <summary>Moves the drone carrier along its course, with a slow bobbing and rolling. Only the master client does this.</summary>
public class DroneCarrierControl : SceneBehaviour
{
    /// <summary>Metres from its end at which the way is over.</summary>
    const float Near = 0.1f;

    // The targets lie in turns in the first and the second range.
    readonly Vector2[] swayPosRange = [new(50, 100), new(-50, -100)]; // metres
    readonly Vector2[] swayRollRange = [new(1, 2), new(-1, -2)]; // degrees

    [Stored] public float swayPosSpeedY = 20;
    [Stored] public float swayRollSpeed = 0.5f;

    int currentSwayPosIndex;
    int currentSwapRollIndex;
    float targetPosY;
    float currentPosY;
    float targetRollEuler;
    float currentRollEuler;

    public bool IsArrived { get; set; }

    public Vector3 StartPos { get; set; }

    public Vector3 EndPos { get; set; }

    /// <summary>Speed in metres per second.</summary>
    public float Speed { get; set; }

    static bool IsHeld =>
        !BattleContext.IsMasterClient || TimeEx.IsPaused || BattleManager.IsGameOver || (BattleManager.Exist && BattleManager.Inst.IsInMovie);

    protected override void OnCreated()
    {
        var table = CfgDataCollection.GetAirInterceptCfgData();
        StartPos = table.BossWay[0].Position;
        EndPos = table.BossWay[1].Position;
        Speed = table.BossSpeed;
    }

    protected override void OnUpdate()
    {
        if (!BattleContext.IsMasterClient) currentPosY = Transform.Position.Y - EndPos.Y; // a new master goes on from there
        if (IsHeld) return;
        var level = Transform.Position with { Y = EndPos.Y }; // without the bobbing
        IsArrived = IsArrived || Vector3.Distance(level, EndPos) < Near;
        Sway(ref currentPosY, ref targetPosY, ref currentSwayPosIndex, swayPosRange, swayPosSpeedY);
        Sway(ref currentRollEuler, ref targetRollEuler, ref currentSwapRollIndex, swayRollRange, swayRollSpeed);
        if (!IsArrived) level = Mathx.MoveTowards(level, EndPos, Speed * Time.Delta);
        Transform.SetPose(level + new Vector3(0, currentPosY, 0), Mathx.Euler(Transform.Euler with { Z = currentRollEuler }));
    }

    /// <summary>Moves a value towards its target, and draws the next target once it is there.</summary>
    static void Sway(ref float current, ref float target, ref int index, Vector2[] ranges, float speed)
    {
        if (Mathx.Approximately(current, target))
        {
            var range = ranges[index++ % ranges.Length];
            target = Rng.Range(range.X, range.Y);
        }

        current = Mathx.MoveTowards(current, target, speed * Time.Delta);
    }
}
