namespace Zarn;

/// <summary>The battle's clock, which scripts start and stop. It counts whole seconds and stops during cutscenes.</summary>
public class FightTimeMgr : SceneBehaviour
{
    static FightTimeMgr? instance;

    float timeSnippet; // of the second that runs
    bool timing;

    public static bool Exist => instance.Exists();

    /// <summary>The clock, created on first access.</summary>
    public static FightTimeMgr Inst =>
        instance.OrNull() ?? WorldObject.FindComponent<FightTimeMgr>().OrNull() ?? new WorldObject(nameof(FightTimeMgr)).AddComponent<FightTimeMgr>();

    // Seconds.
    public float GameTime { get; private set; }
    public float TotalFightTime => GameTime;

    /// <summary>The time limit in seconds; 0 or less for none.</summary>
    public float LimitTime { get; private set; }

    /// <summary>The remaining time if there is a limit, otherwise the elapsed time.</summary>
    public float DisplayTime => MathF.Max(0, LimitTime > 0 ? LimitTime - GameTime : GameTime);

    public void Timing(float limitTime = -1)
    {
        LimitTime = limitTime;
        timing = true;
        GameTime = 0;
        timeSnippet = 0;
    }

    /// <param name="limitTime">Seconds left from now on.</param>
    [PublicApi]
    public void ReTiming(float limitTime)
    {
        if (timing) (LimitTime, timeSnippet) = (GameTime + limitTime, 0);
    }

    [PublicApi]
    public void StopTiming() => timing = false;

    public bool IsTimeOut() => LimitTime > 0 && LimitTime <= GameTime;

    protected override void OnCreated() => instance = this;

    /// <summary>Advances the clock by at most one second per frame. After a long frame, the next ones catch up.</summary>
    protected override void OnUpdate()
    {
        if (!timing || (BattleManager.Exist && BattleManager.Inst.IsInMovie)) return;
        timeSnippet += Time.Delta;
        if (timeSnippet <= 1) return;
        timeSnippet--;
        GameTime++;
    }
}
