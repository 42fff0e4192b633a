using Zarn.QX4;

namespace Zarn;

/// <summary>The start of an attack run: the plane turns towards the target until it sees it and selects a weapon, or until its time is up.</summary>
public class SearchTargetState : IState
{
    const float EnterCannonStateDistance = 1400 * 1400;
    const float CloseDistanceSqrtm = 1000 * 1000;
    const float SpecialBackInterval = 2;

    static readonly float[] firstSearchWaitTimeList = [2, 4, 6, 8];
    static int lastWaitTimeIndex;

    bool isFirstEnterSearch = true;
    float firstSearchWaitTime;
    AIHeadOnPass pass;
    AITimer nextCalcSearchTime;
    float lastCalcSearchTimeResult = -1;

    /// <summary>A random delay that differs from the last one, so that the planes of a wave don't attack together.</summary>
    public static float GetRandomFirstSearchWaitTime()
    {
        var index = Rng.Range(0, firstSearchWaitTimeList.Length);
        lastWaitTimeIndex = index == lastWaitTimeIndex ? (index + 1) % firstSearchWaitTimeList.Length : index;
        return firstSearchWaitTimeList[lastWaitTimeIndex];
    }

    /// <summary>Divides a search time by the player's health relative to the waves that are still to come, within a factor of 2 either way.</summary>
    /// <param name="health">From 0 to 1.</param>
    public static float AdaptSearchTime(float seconds, float health, int currentWave, int maxWave)
    {
        if (maxWave < 1) return 2 * seconds;
        var wavesLeft = (maxWave - Math.Clamp(currentWave, 1, maxWave) + 1f) / maxWave;
        return seconds / Math.Clamp(health / MathF.Sqrt(wavesLeft), 0.5f, 2);
    }

    public static float CalcSearchTime(AIEntity entity)
    {
        if (entity.AdaptiveDiff <= 0 || BattleContext.GameMode is not (GameMode.BOSS or GameMode.CANNON_ONLY)) return entity.searchTime;
        var health = (BattleContext.FindCurrentPlayerUnit().OrNull()?.Action as PlayerPlaneAction).OrNull()?.GetHpProgress() ?? 0;
        return AdaptSearchTime(entity.searchTime, health, BattleContext.CurrentWave, BattleContext.MaxWave);
    }

    /// <summary>The battle clock's limit and the time left, in seconds; both are 0 without a clock.</summary>
    [PublicApi]
    public static (float Limit, float Left) GetGameTimeInfo()
    {
        if (!FightTimeMgr.Exist) return (0, 0);
        var clock = FightTimeMgr.Inst;
        return (clock.LimitTime, MathF.Max(0, clock.LimitTime - clock.TotalFightTime));
    }

    public void AIEnter(AIEntity entity)
    {
        entity.lastEnterStateTime = Time.Now;
        if (isFirstEnterSearch) firstSearchWaitTime = GetRandomFirstSearchWaitTime();
    }

    public bool AIExecute(AIEntity entity)
    {
        if (IsWaitForFirstSearch(entity)) return true;
        if (entity.StateAge > GetRealtimeSearchTime(entity))
            AIUtils.ChangeStateByDistance(entity);
        else if (!AIUtils.CanSeeTarget(entity))
            RotateTowardSearchTarget(entity);
        else if (AIUtils.GetSqrDisToTarget(entity) < EnterCannonStateDistance)
            entity.sm.EnterFireCannonState();
        else
            entity.sm.EnterFireMissileState();

        return true;
    }

    public void AIExit(AIEntity entity) => entity.lastEnterTime = Time.Now;

    [ResetState]
    static void Reset() => lastWaitTimeIndex = 0;

    static bool CanSearchSpecialBack(AIEntity entity)
    {
        if (Time.Now - entity.lastSearchSpecialBackTime <= SpecialBackInterval) return false;
        entity.lastSearchSpecialBackTime = Time.Now;
        return Rng.Chance(entity.intelligent * 0.1f);
    }

    bool IsWaitForFirstSearch(AIEntity entity)
    {
        if (!isFirstEnterSearch) return false;
        if (entity.StateAge < firstSearchWaitTime) return true;
        (isFirstEnterSearch, entity.lastEnterStateTime) = (false, Time.Now);
        return false;
    }

    float GetRealtimeSearchTime(AIEntity entity)
    {
        if (!nextCalcSearchTime.IsDue && lastCalcSearchTimeResult >= 0) return lastCalcSearchTimeResult;
        lastCalcSearchTimeResult = CalcSearchTime(entity);
        nextCalcSearchTime.Start(lastCalcSearchTimeResult);
        return lastCalcSearchTimeResult;
    }

    void RotateTowardSearchTarget(AIEntity entity)
    {
        if (pass.SteerByTurnRate(entity)) return;
        var isChased = AIUtils.GetSqrDisToTarget(entity) < CloseDistanceSqrtm && AIUtils.isFrontOfTarget(entity);
        if (isChased && !entity.isInAerobatic && entity.isRobotAI && CanSearchSpecialBack(entity))
            AIAerobaticState.StartAerobaticMove(entity, AIAerobaticType.rapidBack);
        else
            AIUtils.setRotateDirection_predict(entity, entity.searchRotateSpeed);
    }
}
