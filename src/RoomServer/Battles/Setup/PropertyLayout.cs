namespace RoomServer;

/// <summary>The wire layout of one of the client's property sets: big-endian fields, one after the other. The client uses the same.</summary>
public sealed class PropertyLayout
{
    // A field is a float, unless its name ends in ":i" for an int32 or ":b" for a byte.
    public static readonly PropertyLayout Plane = new(70, """
        Id:i HP AntiInterference InterferMissileAngle InterferLockSpeed InterferLockDistance ArmorRecoverPerSec
        MaxSpeed NormalSpeed MinSpeed RotateSpeed MaxEnergy EnergyAddPerSec MotionConsumeReduce DamageReduce
        DFMFollowTime DFMFollowAngle DFMMissileAngleAdd CoatId:i JSXHNLJSBL BJMSBL DDSHJM JPSHJM
        PilotProtection HurtPilotAbility PilotRecoverSpeedAdd EnergyConsumeReduce ArmorRecover FriendMissileTraceAngle FriendCannonPrecision
        ToSurfExtAirMissileDamageAdd ToAirMissileDamageAdd ToGrMissileDamageAdd FromSurfDDSHJM FromSurfJPSHJM ToSurfExtCannonDamageAdd
        """);

    public static readonly PropertyLayout Unit = new(66, "Id:i HP AntiInterference InterferMissileAngle InterferLockSpeed InterferLockDistance ArmorRecoverPerSec");

    public static readonly PropertyLayout Missile = new(77, """
        Id:i Damage ColliderSize Speed SpeedUp LockTime LockDistance LiveTime MaxRotateAngle TraceAbility X2DamageProbability
        Count:i MissileBurnDamage ReloadTime TargetType:b TransmitCntOnce:i LookCntOnce:i
        """, minSize: 69);

    public static readonly PropertyLayout Cannon = new(75, "Id:i Damage Distance ColliderSize Speed CannonPierceDamage Count:i HotTime ColdTime SparkInterval");
    public static readonly PropertyLayout Decoy = new(73, "Id:i Count:i ColdTime Sustain Effect");
    public static readonly PropertyLayout Coord = new(68, "X Y Z Pitch Yaw Roll");
    public static readonly PropertyLayout Flag = new(72, "Camp:b Status:b Carrier:i X Y Z");
    public static readonly PropertyLayout FlagBase = new(74, "Camp:b X Y Z");

    PropertyLayout(byte code, string fields, int minSize = 0)
    {
        Code = code;
        var offset = 0;
        foreach (var field in fields.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            var (name, kind) = field is [.. var head, ':', var last] ? (head, last) : (field, 'f');
            Fields.Add(name, (offset, kind));
            offset += kind == 'b' ? 1 : 4;
        }

        Size = Math.Max(offset, minSize);
    }

    public byte Code { get; }

    /// <summary>The size in bytes. The bytes after the last field are zero.</summary>
    public int Size { get; }

    public Dictionary<string, (int Offset, char Kind)> Fields { get; } = [];
}
