namespace RoomServer;

/// <summary>The wire layout of one of the client's property sets: big-endian fields, one after the other.</summary>
sealed class PropertyLayout
{
    // A field is a float, unless its name ends in ":i" for an int32 or ":b" for a byte.
    public static readonly PropertyLayout Plane = new(70, 144, """
        Id:i HP AntiInterference InterferMissileAngle InterferLockSpeed InterferLockDistance ArmorRecoverPerSec
        MaxSpeed NormalSpeed MinSpeed RotateSpeed MaxEnergy EnergyAddPerSec MotionConsumeReduce DamageReduce
        DFMFollowTime DFMFollowAngle DFMMissileAngleAdd CoatId:i JSXHNLJSBL BJMSBL DDSHJM JPSHJM
        PilotProtection HurtPilotAbility PilotRecoverSpeedAdd EnergyConsumeReduce ArmorRecover FriendMissileTraceAngle FriendCannonPrecision
        ToSurfExtAirMissileDamageAdd ToAirMissileDamageAdd ToGrMissileDamageAdd FromSurfDDSHJM FromSurfJPSHJM ToSurfExtCannonDamageAdd
        """);

    public static readonly PropertyLayout Unit = new(66, 28, "Id:i HP AntiInterference InterferMissileAngle InterferLockSpeed InterferLockDistance ArmorRecoverPerSec");

    public static readonly PropertyLayout Missile = new(77, 69, """
        Id:i Damage ColliderSize Speed SpeedUp LockTime LockDistance LiveTime MaxRotateAngle TraceAbility X2DamageProbability
        Count:i MissileBurnDamage ReloadTime TargetType:b TransmitCntOnce:i LookCntOnce:i
        """);

    public static readonly PropertyLayout Cannon = new(75, 40, "Id:i Damage Distance ColliderSize Speed CannonPierceDamage Count:i HotTime ColdTime SparkInterval");
    public static readonly PropertyLayout Decoy = new(73, 20, "Id:i Count:i ColdTime Sustain Effect");
    public static readonly PropertyLayout Coord = new(68, 24, "X Y Z Pitch Yaw Roll");
    public static readonly PropertyLayout Flag = new(72, 18, "Camp:b Status:b Carrier:i X Y Z");
    public static readonly PropertyLayout FlagBase = new(74, 13, "Camp:b X Y Z");

    PropertyLayout(byte code, int size, string fields)
    {
        (Code, Size) = (code, size);
        var offset = 0;
        foreach (var field in fields.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            var (name, kind) = field is [.. var head, ':', var last] ? (head, last) : (field, 'f');
            Fields.Add(name, (offset, kind));
            offset += kind == 'b' ? 1 : 4;
        }
    }

    public byte Code { get; }

    public int Size { get; }

    public Dictionary<string, (int Offset, char Kind)> Fields { get; } = [];
}
