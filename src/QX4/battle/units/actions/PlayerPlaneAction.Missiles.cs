using Zarn.QX4;

namespace Zarn;

/// <summary>The player's missiles. Each pylon reloads separately, and a missile can only be launched from a loaded one.</summary>
public partial class PlayerPlaneAction
{
    const int GroundPylon = 2;

    // The air pylons in the order in which they fire.
    static readonly (int Index, bool IsLeft)[] singlePylons = [(1, true), (1, false)];
    static readonly (int Index, bool IsLeft)[] salvoPylons = [(0, true), (1, true), (1, false), (0, false)];

    /// <summary>The number of missiles in a salvo.</summary>
    public int AirMissileTransmitCntOnce => MissilePropertyToAir?.TransmitCntOnce ?? 1;

    public bool LeftMissileGrReloaded => IsReloaded(MissilePropertyToGround, LeftMissileGrFireTime);

    public bool RightMissileGrReloaded => IsReloaded(MissilePropertyToGround, RightMissileGrFireTime);

    (int Index, bool IsLeft)[] AirPylons => AirMissileTransmitCntOnce > 1 ? salvoPylons : singlePylons;

    public bool IsMissileReady() => CheckReloadAirMissileIdx(out _) >= 0;

    public bool IsMissileGrReady() => LeftMissileGrReloaded || RightMissileGrReloaded;

    /// <summary>Reload progress of an air missile, from 0 to 1.</summary>
    public float GetMissileReloadProgress(bool isLeft) => Progress(AirMissileFireTime[FireTimeKey(1, isLeft)], MissilePropertyToAir?.ReloadTime ?? 0);

    /// <summary>Reload progress of a ground missile, from 0 to 1.</summary>
    public float GetMissileGrReloadProgress(bool isLeft) =>
        Progress(isLeft ? LeftMissileGrFireTime : RightMissileGrFireTime, MissilePropertyToGround?.ReloadTime ?? 0);

    /// <summary>The pylon of the next air missile; -1 if none is loaded.</summary>
    public int CheckReloadAirMissileIdx(out bool isLeft)
    {
        foreach (var pylon in AirPylons)
        {
            isLeft = pylon.IsLeft;
            if (IsAirPylonLoaded(pylon.Index, isLeft)) return pylon.Index;
        }

        isLeft = false;
        return -1;
    }

    /// <summary>The angle between the nose and a target in degrees; negative to the left.</summary>
    public float GetTargetAngle(MissileTarget target)
    {
        var toTarget = target.Transform.Position - Transform.Position;
        return Mathx.Angle(Transform.Forward, toTarget) * (Vector3.Dot(Transform.Right, toTarget) < 0 ? -1 : 1);
    }

    /// <summary>Launches one air missile at each locked target. Without a lock, one missile flies straight ahead.</summary>
    public void MissileFireWithAirMissile()
    {
        if (!IsAlive || MissilePropertyToAir == null) return;
        var locked = targetLockerManager.OrNull()?.GetAirTargets() ?? [];
        var count = Math.Max(1, Math.Min(AirMissileTransmitCntOnce, Math.Min(MissilePropertyToAir.Count, locked.Count)));
        for (var i = 1; i <= count; i++) InternalFireMissileWithAirMissile(locked, isLast: i == count);
    }

    /// <summary>Launches one ground missile at each locked target. Without a lock, one missile flies straight ahead.</summary>
    public void MissileFireWithGrMissile()
    {
        if (!IsAlive) return;
        MissileTarget[] locked = [.. targetLockerManager.OrNull()?.GetGroundTargets() ?? []]; // a copy: a weapon switch empties the list
        if (locked.Length == 0) InternalFireMissileWithGrMissile(null);
        foreach (var target in locked) InternalFireMissileWithGrMissile(target.UnitManager);
    }

    static int FireTimeKey(int index, bool isLeft) => isLeft ? index : index + 2;

    static bool IsReloaded(MissileProperty? missile, float fireTime) => missile != null && Time.Now - fireTime > missile.ReloadTime;

    Transform? GetPylon(int index, bool isLeft) => (isLeft ? keeper.LeftMissiles : keeper.RightMissiles)?[index];

    bool IsAirPylonLoaded(int index, bool isLeft) =>
        GetPylon(index, isLeft).Exists() && IsReloaded(MissilePropertyToAir, AirMissileFireTime[FireTimeKey(index, isLeft)]);

    /// <summary>Fires an air missile. A left pylon takes the leftmost target and a right one the rightmost, so that a salvo's paths do not cross.</summary>
    void InternalFireMissileWithAirMissile(List<MissileTarget> locked, bool isLast)
    {
        var index = CheckReloadAirMissileIdx(out var isLeft);
        if (index < 0) return;
        var target = isLeft ? locked.MinBy(GetTargetAngle) : locked.MaxBy(GetTargetAngle);
        if (target.Exists()) locked.Remove(target);

        var missile = MissilePropertyToAir!;
        var offset = AirMissileTransmitCntOnce > 1 ? Vector3.UnitX * (isLeft == (index == 1) ? 1 : -1) : Vector3.Zero;
        AirMissileFireTime[FireTimeKey(index, isLeft)] = Time.Now;
        Launch(missile, ++LastMissileFireId, target.OrNull()?.UnitManager, index, isLeft, offset);
        Messenger<int>.Broadcast("PlayerFireMissile", missile.Id, MessengerMode.DontRequireListener);
        if (isLast) TraceCameraUtil.Inst.RecordMissile(MissileFireParameters);
        if (Consume(missile)) SwitchAirMissile();
    }

    void InternalFireMissileWithGrMissile(UnitManager? target)
    {
        if (!IsMissileGrReady()) return;
        var (missile, isLeft) = (MissilePropertyToGround!, LeftMissileGrReloaded);
        (isLeft ? ref LeftMissileGrFireTime : ref RightMissileGrFireTime) = Time.Now;
        Launch(missile, ++LastMissileGrFireId, target, GroundPylon, isLeft, Vector3.Zero);
        TraceCameraUtil.Inst.RecordMissile(MissileFireParameters);
        if (Consume(missile)) SwitchGroundMissile();
    }

    /// <summary>Spawns the missile with the plane's speed and turn rate, and tells the room.</summary>
    void Launch(MissileProperty missile, int fireId, UnitManager? target, int pylon, bool isLeft, Vector3 offset)
    {
        var position = (GetPylon(pylon, isLeft).OrNull() ?? Transform).Position;
        var rotateSpeed = new Vector3(flyController.flySystem.currentRotateSpeed, 0);
        MissileFire_Base(fireId, UnitManager, missile, flyController.powerSystem.currentSpeed, rotateSpeed, position, Transform.Rotation, target, isLocal: true, offset);

        // Filled offline too: the missile camera finds its missile by this table.
        var message = FillFireEvent(MissileFireParameters, missile.Id, fireId);
        message.Put(CloudMsgKey.TargetHashCode, target.OrNull()?.HashCode ?? 0);
        message.Put(CloudMsgKey.MissileId, pylon == GroundPylon ? 0 : pylon);
        message.Put(CloudMsgKey.IsLeftMissile, isLeft);
        Game.CloudContainer.MissileFire(message);
        SkillTriggerMgr?.OnFireMissile();
    }

    /// <returns>Whether the stock is used up and the plane has to take its next missile.</returns>
    bool Consume(MissileProperty missile)
    {
        if (IsInTutorial) return false;
        missile.Count--;
        DoConsumeWeapon(missile.Id);
        return TakesWeaponsFromStock && !CfgDataAdapter.IsFreeWeapon(missile.Id) && ProfileAdapter.GetWeaponAmount(missile.Id) < 1;
    }

    /// <summary>Shows a missile below the wing exactly while its pylon is loaded.</summary>
    void ReloadMissile()
    {
        foreach (var (index, isLeft) in salvoPylons) keeper.SetMissileModeVisible(IsAirPylonLoaded(index, isLeft), index, isLeft);
        keeper.SetMissileModeVisible(LeftMissileGrReloaded, GroundPylon, isLeft: true);
        keeper.SetMissileModeVisible(RightMissileGrReloaded, GroundPylon, isLeft: false);
    }
}
