using Zarn.QX4;

namespace Zarn;

/// <summary>Base of units with weapons. Shots are numbered, so that all clients can refer to them.</summary>
public abstract class OffensiveUnitActionBase : UnitActionBase
{
    // Sent with each shot and filled anew for the next one.
    protected readonly Dictionary<byte, object?> CannonFireParameters = new(7);
    protected readonly Dictionary<byte, object?> MissileFireParameters = new(6);

    public MissileProperty? MissilePropertyToAir { get; protected set; }

    public MissileProperty? MissilePropertyToGround { get; protected set; }

    public CannonProperty? CannonProperty { get; protected set; }

    public int LastCannonFireId { get; protected set; }

    public int LastMissileFireId { get; protected set; }

    public int LastMissileGrFireId { get; protected set; }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        LastCannonFireId = unitData.GetInt(CloudMsgKey.CannonFireId);
        LastMissileFireId = unitData.GetInt(CloudMsgKey.MissileFireId);
        LastMissileGrFireId = unitData.GetInt(CloudMsgKey.MissileGrFireId);
    }

    /// <summary>True in a room, which needs the fire events.</summary>
    protected static bool SendsFireEvents => BattleContext.IsOnlineMode;

    /// <summary>Writes the common entries of fire events to a message.</summary>
    protected Dictionary<byte, object?> FillFireEvent(Dictionary<byte, object?> message, int weaponId, int fireId)
    {
        message.Put(CloudMsgKey.HashCode, UnitManager.HashCode);
        message.Put(CloudMsgKey.WeaponId, weaponId);
        message.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        message.Put(CloudMsgKey.FireId, fireId);
        return message;
    }

    /// <summary>Reports the start or end of an NPC's burst to the room.</summary>
    protected void SendTrigger(bool isPressed)
    {
        if (!SendsFireEvents) return;
        var message = FillFireEvent(CannonFireParameters, CannonProperty!.Id, LastCannonFireId);
        message.Put(CloudMsgKey.IsCannonPressed, isPressed);
        message.Put(CloudMsgKey.CannonLeftTime, CannonProperty.HotTime + 1);
        message.Put(CloudMsgKey.CannonConsumeCount, 0);
        Game.CloudContainer.CannonFire(message);
    }

    /// <summary>Reports an NPC's missile launch to the room.</summary>
    protected void SendLaunch(UnitManager? target, bool isLeft)
    {
        if (!SendsFireEvents) return;
        var message = FillFireEvent(MissileFireParameters, MissilePropertyToAir!.Id, LastMissileFireId);
        message.Put(CloudMsgKey.TargetHashCode, target.OrNull()?.HashCode ?? 0);
        message.Put(CloudMsgKey.IsLeftMissile, isLeft);
        Game.CloudContainer.MissileFire(message);
    }

    /// <summary>Fires one bullet, with a random deviation of up to one degree.</summary>
    /// <param name="isLocal">True if this client reports the hits.</param>
    protected void CannonFire_Base(UnitManager attacker, CannonProperty cannonProperty, Vector3 position, Quaternion rotation, int fireId, bool isLocal)
    {
        var spread = Mathx.Euler(Rng.InSphere);
        var bullet = GenericPoolManager<BulletMove>.CreatePooled(position, rotation * spread);
        if (bullet.Exists()) bullet.InitBullet(attacker, cannonProperty, fireId, isLocal);
    }

    /// <inheritdoc cref="MissileTrace.SetUp"/>
    protected void MissileFire_Base(int fireId, UnitManager attacker, MissileProperty missileProperty, float startSpeed, Vector3 rotateSpeed,
        Vector3 position, Quaternion rotation, UnitManager? target, bool isLocal, Vector3 offset)
    {
        var missile = GenericPoolManager<MissileTrace>.CreatePooled(position, rotation);
        if (missile.Exists()) missile.SetUp(fireId, attacker, missileProperty, startSpeed, rotateSpeed, target, isLocal, offset);
    }
}
