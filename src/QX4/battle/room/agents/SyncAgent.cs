using Zarn;

namespace Nexo;

/// <summary>
/// Base of units with a streamed state. The client that controls the unit sends its states. All others buffer them and play them back with a short
/// delay, so that there is almost always a newer state for interpolation.
/// </summary>
public abstract class SyncAgent<TState> : OffensiveUnit, IRoomObservable where TState : struct, ISyncState
{
    /// <summary>The buffered states, newest first.</summary>
    protected readonly TState[] BufferedState;

    protected int timestampCount;

    /// <summary>Logs every extrapolation.</summary>
    public bool ShowLog;

    // Seconds behind the room's clock: the target, and the smoothed value that is used.
    double lastInterpolationDelay = 0.2;
    double currentInterpolationDelay;
    float interpolationDelayVelocity;

    /// <summary>The time stamp of the last state that was used for extrapolation.</summary>
    double lastTimestamp;

    /// <summary>States that were sent before this time belong to the last round.</summary>
    double roundStartTime;

    protected SyncAgent(int bufferLength) => BufferedState = new TState[bufferLength];

    /// <summary>Number of successive frames for which no newer state was available.</summary>
    public int ContinuousExtrapolationTimes { get; protected set; }

    /// <summary>Delay in seconds with which mirrors are shown.</summary>
    [PublicApi]
    public double InterpolationDelay => currentInterpolationDelay;

    protected NexoParams Params { get; private set; }

    /// <summary>The share of the distance to the newest state that one step of extrapolation covers.</summary>
    protected float ExtrapolationStep => Mathx.Clamp01(Time.Delta * Params.ExtrapolationLerpModulus);

    static bool IsBattleRunning => !TimeEx.IsPaused && GameRoomMgr.Inst.IsInBattle;

    bool HasSceneUnit => Bridge != null && Bridge.Model.Exists() && Bridge.WorldObject.Exists();

    /// <summary>Writes or reads a state. Each begins with the number of deaths, so that mirrors can ignore states from another life.</summary>
    public virtual void OnNexoSerializeView(RoomStream stream, RoomMessageInfo info)
    {
        if (!IsBattleRunning || !IsAlive || !HasSceneUnit || IsMirror == stream.IsWriting) return;
        if (stream.IsReading)
        {
            Receive(stream, info);
            return;
        }

        stream.Write((byte)DieCount);
        StreamSend(stream);
    }

    /// <summary>Clears the buffer for a new round. Survivors keep their number of deaths, so old states would move them back.</summary>
    public override void RoundReset()
    {
        base.RoundReset();
        if (timestampCount > 0) roundStartTime = RoomClient.RoomTime + BufferedState[0].ping / 1000.0;
        timestampCount = 0;
    }

    protected abstract TState StreamGet(RoomStream stream, RoomMessageInfo info);

    protected abstract void StreamSend(RoomStream stream);

    /// <summary>Sets the mirror's pose between an older and a newer state.</summary>
    /// <param name="t">From 0 to 1.</param>
    protected abstract void Interpolation(TState lhs, TState rhs, float t);

    /// <summary>Moves the mirror one step towards the newest state.</summary>
    protected abstract void Extrapolation(TState last);

    /// <summary>Adds the newest state, and removes the oldest one if the buffer is full.</summary>
    protected virtual void ApplyBufferedState(TState state)
    {
        timestampCount = Math.Min(timestampCount + 1, BufferedState.Length);
        Array.Copy(BufferedState, 0, BufferedState, 1, timestampCount - 1);
        BufferedState[0] = state;
    }

    protected override void OnCreated() => Params = NexoParams.GetParams();

    protected override void OnUpdate()
    {
        if (!IsBattleRunning || RoomClient.IsOffline) return;
        if (!IsAlive || !IsMirror) timestampCount = 0;
        else if (HasSceneUnit) UpdateMirrorState(RoomClient.RoomTime);
    }

    /// <summary>Sets the mirror's pose for a time of the shared clock. After the newest state, it makes one step of extrapolation and then stops.</summary>
    protected void UpdateMirrorState(double roomTime)
    {
        var newest = BufferedState[0];
        if (timestampCount == 0 || Math.Abs(newest.timestamp) < 0.001) return;
        currentInterpolationDelay = Mathx.SmoothDamp(
            (float)currentInterpolationDelay, (float)lastInterpolationDelay, ref interpolationDelayVelocity, Params.InterpolationDelaySmoothTime, Time.Delta);

        var playbackTime = roomTime - currentInterpolationDelay;
        if (newest.timestamp > playbackTime) Interpolate(playbackTime);
        else Extrapolate(newest, playbackTime);
    }

    void Receive(RoomStream stream, RoomMessageInfo info)
    {
        if (info.Timestamp < (timestampCount > 0 ? BufferedState[0].timestamp : roundStartTime) || stream.ReadByte() != (byte)DieCount) return;
        var state = StreamGet(stream, info);
        if (!state.IsValid) return;
        ApplyBufferedState(state);
        CheckNetworkHealth();
    }

    /// <summary>Computes the playback delay. It covers the pings of both sides and keeps a few states in reserve.</summary>
    void CheckNetworkHealth()
    {
        var ping = BufferedState[0].ping;
        var rate = NexoSettings.GetSendRateOnSerialize(ping, Params);
        lastInterpolationDelay = Params.PlayBackPingThreshold.Clamp((ping + RoomClient.Ping) / 1000f) + Params.BaseDelay + Params.PlayBackModulus / rate;
        if (Math.Abs(currentInterpolationDelay) <= 0.00001) currentInterpolationDelay = lastInterpolationDelay;
    }

    void Interpolate(double playbackTime)
    {
        ContinuousExtrapolationTimes = 0;
        var older = 0;
        while (older < timestampCount - 1 && BufferedState[older].timestamp > playbackTime) older++;
        var (lhs, rhs) = (BufferedState[older], BufferedState[Math.Max(older - 1, 0)]);
        var span = rhs.timestamp - lhs.timestamp;
        Interpolation(lhs, rhs, span > 0.0001 ? Mathx.Clamp01((float)((playbackTime - lhs.timestamp) / span)) : 0);
    }

    void Extrapolate(TState newest, double playbackTime)
    {
        ContinuousExtrapolationTimes++;
        if (newest.timestamp <= lastTimestamp) return;
        if (ShowLog) LogExtrapolation(playbackTime - newest.timestamp);
        Extrapolation(newest);
        lastTimestamp = newest.timestamp;
    }

    void LogExtrapolation(double secondsLate) =>
        Log.Warning($"外插 : lastInterpolationDelay : {lastInterpolationDelay:F4} currentInterpolationDelay {currentInterpolationDelay:F4} {secondsLate:F4}");
}
