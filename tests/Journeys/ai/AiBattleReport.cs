/*
 * Advances the battle one frame at a time and turns it into figures that tests can assert on. Some
 * come from polling in Step, which looks at the planes and missiles after each frame, others from
 * the destroy, damage and log listeners. Both sides share the frame count as their clock and the
 * table of launch times. Planes removed before construction are not counted, so the sky is emptied
 * first.
 */
using Zarn;

namespace QX4.Tests.Battle;

/// <summary>Steps an <see cref="AiArena"/> and records what the AI planes do. It listens until it is disposed.</summary>
sealed class AiBattleReport : IDisposable
{
    readonly Dictionary<AIPlaneEntity, (float Outside, bool WasInAerobatic, int Decoys)> pilots = [];
    readonly Dictionary<MissileTrace, float> launchTimes = [];
    int frames;

    public AiBattleReport()
    {
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
        Messenger<int, int>.AddListener(MessengerName.MSG_ApplyDamage, OnDamage);
        Log.Written += OnLog;
    }

    /// <summary>
    /// Derived from the count, not summed up, so rounding errors do not pile up: 90 frames give 1.5
    /// seconds.
    /// </summary>
    public float Seconds => frames * AiArena.FrameSeconds;

    public List<(float Time, Camp Camp, DamageSource Cause)> Losses { get; } = [];

    /// <summary>Error lines of the log, and positions that are not finite.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>For each state, the frames in which it flew a plane.</summary>
    public Dictionary<AIPlaneStateType, int> StateFrames { get; } = [];

    /// <summary>The longest stay of one plane outside the flight box.</summary>
    public float LongestSecondsOutside { get; private set; }

    /// <summary>For each missile that hit, the camp that was hit and the seconds since the launch.</summary>
    public List<(Camp Victim, float Warning)> MissileHits { get; } = [];

    public int MissilesFired { get; private set; }

    public int CannonHits { get; private set; }

    public int Aerobatics { get; private set; }

    public int DecoyReleases { get; private set; }

    public int Crashes => Losses.Count(loss => loss.Cause == DamageSource.Terrain);

    /// <summary>
    /// Each plane adds one to the sum per frame, so this is a share of plane-frames. It is NaN
    /// until a plane has been watched.
    /// </summary>
    public float FallBackShare => StateFrames.GetValueOrDefault(AIPlaneStateType.FallBack) / (float)StateFrames.Values.Sum();

    /// <summary>The planes of a camp that were shot down.</summary>
    public int ShotDown(Camp camp) => Losses.Count(loss => loss.Camp == camp && loss.Cause != DamageSource.Terrain);

    public void Step()
    {
        // Listeners called in here still read the time of the frame before, and still find a
        // missile that hits, because the table is pruned only afterwards.
        Engine.Step(AiArena.FrameSeconds);
        frames++;
        foreach (var brain in BattleContext.AiPlaneEntityList) Watch(brain);

        var flying = BattleContext.GetMissileList();
        // A Dictionary permits Remove while it is enumerated, so no copy of the keys is needed.
        foreach (var missile in launchTimes.Keys)
            if (!flying.Contains(missile))
                launchTimes.Remove(missile);

        foreach (var missile in flying)
            if (launchTimes.TryAdd(missile, Seconds))
                MissilesFired++;
    }

    /// <summary>
    /// Ends only the listening. The figures stay readable, as AiArena returns reports that are
    /// already disposed.
    /// </summary>
    public void Dispose()
    {
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
        Messenger<int, int>.RemoveListener(MessengerName.MSG_ApplyDamage, OnDamage);
        Log.Written -= OnLog;
    }

    void Watch(AIPlaneEntity brain)
    {
        var (machine, position) = (brain.MajorStateMachine, brain.AITrans.Position);
        // One NaN or infinite coordinate spoils the sum of squares, so a single test covers all
        // three.
        if (!float.IsFinite(position.LengthSquared())) Errors.Add($"A plane in {machine.FlyingStateType} is at {position}.");
        StateFrames[machine.FlyingStateType] = StateFrames.GetValueOrDefault(machine.FlyingStateType) + 1;

        // A plane seen for the first time starts from zero, false and zero.
        var (outside, wasInAerobatic, decoys) = pilots.GetValueOrDefault(brain);
        outside = AICfg.Boundary.CheckPos(position) ? 0 : outside + AiArena.FrameSeconds;
        LongestSecondsOutside = MathF.Max(LongestSecondsOutside, outside);
        if (brain.IsInAerobatic && !wasInAerobatic) Aerobatics++;
        // The id is used as a running count: going from 2 to 5 adds 3.
        DecoyReleases += brain.PlaneAction.LastDecoyFireId - decoys;
        pilots[brain] = (outside, brain.IsInAerobatic, brain.PlaneAction.LastDecoyFireId);
    }

    void OnUnitDestroy(UnitManager unit) => Losses.Add((Seconds, unit.Camp, unit.Action!.LastDamageSource));

    void OnDamage(int victimHashCode, int attackerHashCode)
    {
        var victim = BattleContext.GetUnit(victimHashCode)!;
        if (victim.Action!.LastDamageSource == DamageSource.Cannon) CannonHits++;
        if (victim.Action.LastDamageSource != DamageSource.Missile || launchTimes.Count == 0) return;
        // The message names no missile, so the one nearest to the victim is taken. MinBy would
        // throw on an empty table, hence the check above.
        var nearest = launchTimes.MinBy(missile => Vector3.DistanceSquared(missile.Key.Transform.Position, victim.Transform.Position));
        MissileHits.Add((victim.Camp, Seconds - nearest.Value));
    }

    void OnLog(LogLevel level, string line)
    {
        if (level >= LogLevel.Error) Errors.Add(line);
    }
}
