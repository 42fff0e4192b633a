namespace Zarn;

/// <summary>The battle's clock, which scripts start and stop. It counts whole seconds and stands still during films.</summary>
public class FightTimeMgr : SceneBehaviour
{
    static FightTimeMgr? _instance;

    float timeSnippet; // of the second that runs
    bool timing;

    public static bool Exist => _instance.Exists();

    /// <summary>Made when there is none.</summary>
    public static FightTimeMgr Inst =>
        _instance.OrNull() ?? WorldObject.FindComponent<FightTimeMgr>().OrNull() ?? new WorldObject(nameof(FightTimeMgr)).AddComponent<FightTimeMgr>();

    // Seconds.
    public float GameTime { get; private set; }
    public float TotalFightTime => GameTime;

    /// <summary>0 or less: none.</summary>
    public float LimitTime { get; private set; }

    /// <summary>What is left where there is a limit, else what has passed.</summary>
    public float DisplayTime => MathF.Max(0, LimitTime > 0 ? LimitTime - GameTime : GameTime);

    public void Timing(float limitTime = -1) => (LimitTime, timing, GameTime, timeSnippet) = (limitTime, true, 0, 0);

    /// <param name="limitTime">Seconds left from now on.</param>
    public void ReTiming(float limitTime)
    {
        if (timing) (LimitTime, timeSnippet) = (GameTime + limitTime, 0);
    }

    public void StopTiming() => timing = false;

    public bool IsTimeOut() => LimitTime > 0 && LimitTime <= GameTime;

    protected override void OnCreated() => _instance = this;

    /// <summary>A long frame's further seconds follow in the next frames.</summary>
    protected override void OnUpdate()
    {
        if (!timing || (BattleManager.Exist && BattleManager.Inst.IsInMovie)) return;
        timeSnippet += Time.Delta;
        if (timeSnippet <= 1) return;
        timeSnippet--;
        GameTime++;
    }
}
