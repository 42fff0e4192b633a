using Zarn;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Nexo;

/// <summary>Base of planes. Position, rotation, speed and manoeuvre are streamed.</summary>
public abstract class PlaneAgent() : SyncAgent<PlaneState>(bufferLength: 60)
{
    /// <summary>Largest valid coordinates. States outside are rejected.</summary>
    public static Vector3 MaxPositionValue;

    /// <summary>Rejects states with a coordinate of exactly 0.</summary>
    public static bool CheckPositionZero;

    // Removes a buffered state that is farther than this from both its neighbours, once there are more states than that.
    public static bool CheckMiddlePositionException;
    public static Vector3 MaxDeltaPositionValue;
    public static int MinCountForCheckPosition;

    /// <summary>Real seconds without a state after which a player counts as inactive.</summary>
    public static float CheckInactiveThreshold;

    /// <summary>Logs every state that is sent.</summary>
    public bool ShowSerializeInfo;

    SerializeFlyState serializeFlyState;
    double lastDataComingTime;

    static PlaneAgent() => Reset();

    public PlaneBridge? PlaneBridge => Bridge as PlaneBridge;

    /// <summary>The flight state in the last state that was sent or accepted.</summary>
    public SerializeFlyState FlyState => serializeFlyState;

    public bool IsAutoPilot { get; set; }

    /// <summary>True for another player's plane that has sent no state for too long.</summary>
    public bool IsInactive => !IsVirtual(ActorNr) && IsMirror && Time.RealSinceStartup - lastDataComingTime > CheckInactiveThreshold;

    /// <summary>True for another player's plane whose states arrive late.</summary>
    public bool IsExtrapolation => !IsVirtual(ActorNr) && ContinuousExtrapolationTimes > NetworkDisplayParams.ContinuousExtrapolationTimes;

    public void DecoyFire(Table content) => PlaneBridge?.DecoyFire(content);

    public void ReleaseColorSmoke(Table content) => PlaneBridge?.ReleaseColorSmoke(content);

    public void SwitchWeapon(Table content) => PlaneBridge?.SwitchWeapon(content);

    protected override void OnCreated()
    {
        base.OnCreated();
        lastDataComingTime = Time.RealSinceStartup;
    }

    /// <summary>Resets the inactivity timer of a dead plane, because it sends nothing.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsAlive) lastDataComingTime = Time.RealSinceStartup;
    }

    protected virtual SerializeFlyState ComposeFlyState(PlaneBridge plane)
    {
        static SerializeFlyState If(bool isSet, SerializeFlyState bit) => isSet ? bit : SerializeFlyState.None;

        var manoeuvre = plane.GetActiveAerobaticType() switch
        {
            AerobaticType.Climbout => SerializeFlyState.AeroClimbout,
            AerobaticType.FlipFlop => SerializeFlyState.AeroFlipFlop,
            AerobaticType.RollLeft => SerializeFlyState.AeroRollLeft,
            AerobaticType.RollRight => SerializeFlyState.AeroRollRight,
            _ => SerializeFlyState.None,
        };
        return manoeuvre
               | If(plane.IsEnterAnim(), SerializeFlyState.EnterAnim)
               | If(plane.IsAutoPilot(), SerializeFlyState.AutoPilot)
               | If(plane.IsSpeedUp(), SerializeFlyState.SpeedUp)
               | If(plane.IsSpeedDown(), SerializeFlyState.SpeedDown)
               | If(plane.IsDfmFollow(), SerializeFlyState.DfmFollow)
               | If(plane.IsLockByMissile(), SerializeFlyState.LockByMissile)
               | If(plane.IsEnergyProgressLargeThan90(), SerializeFlyState.EnergyProgress90);
    }

    protected override void StreamSend(RoomStream stream)
    {
        var plane = PlaneBridge!;
        serializeFlyState = ComposeFlyState(plane);
        stream.Write(plane.Position);
        stream.Write(plane.EulerAngles);
        stream.Write((int)serializeFlyState);
        stream.Write(plane.MoveSpeed);
        if (ShowSerializeInfo) Log.Info($"Position : {plane.Position} EulerAngles : {plane.EulerAngles} flagBit : {serializeFlyState}");
    }

    protected override PlaneState StreamGet(RoomStream stream, RoomMessageInfo info)
    {
        lastDataComingTime = Time.RealSinceStartup;
        var state = new PlaneState(info.Timestamp, info.Ping, stream.ReadVector3(), Mathx.Euler(stream.ReadVector3()), stream.ReadInt(), stream.ReadFloat());
        if (!IsPossible(state.position)) return state with { flag = (int)SerializeFlyState.Invalid };

        serializeFlyState = (SerializeFlyState)state.flag;
        IsAutoPilot = (serializeFlyState & SerializeFlyState.AutoPilot) != 0;
        PlaneBridge!.SetAutoPilot(IsAutoPilot);
        return state;
    }

    protected override void ApplyBufferedState(PlaneState state)
    {
        if (timestampCount == 0 && IsVirtual(ActorNr)) PlaneBridge!.MoveBankToRoot();
        base.ApplyBufferedState(state);
        if (CheckMiddlePositionException && timestampCount > MinCountForCheckPosition) RemoveOutlier();
    }

    protected override void Interpolation(PlaneState lhs, PlaneState rhs, float t) => Bridge!.SetPositionAndRotation(
        Vector3.Lerp(Bridge.Position, Vector3.Lerp(lhs.position, rhs.position, t), Mathx.Clamp01(Params.InterpolationLerpValue)),
        Quaternion.Slerp(lhs.rotation, rhs.rotation, t));

    protected override void Extrapolation(PlaneState last)
    {
        Bridge!.SetPositionAndRotation(Vector3.Lerp(Bridge.Position, last.position, ExtrapolationStep), Quaternion.Slerp(Bridge.Rotation, last.rotation, ExtrapolationStep));
        ContinuousExtrapolationTimes++;
    }

    static bool IsPossible(Vector3 position) =>
        Vector3.LessThanOrEqualAll(Vector3.Abs(position), MaxPositionValue)
        && !(CheckPositionZero && Vector3.LessThanAny(Vector3.Abs(position), new Vector3(8 * float.Epsilon)));

    void RemoveOutlier()
    {
        for (var k = 1; k < timestampCount - 1; k++)
        {
            if (!IsJump(k, k - 1) || !IsJump(k, k + 1)) continue;
            Array.Copy(BufferedState, k + 1, BufferedState, k, --timestampCount - k);
            return;
        }
    }

    bool IsJump(int a, int b) => Vector3.GreaterThanAny(Vector3.Abs(BufferedState[a].position - BufferedState[b].position), MaxDeltaPositionValue);

    [ResetState]
    static void Reset()
    {
        (MaxPositionValue, MaxDeltaPositionValue) = (new Vector3(50000, 10000, 50000), new Vector3(1000));
        CheckPositionZero = true;
        CheckMiddlePositionException = true;
        MinCountForCheckPosition = 5;
        CheckInactiveThreshold = 3;
    }
}
