/*
 * Builds and splits the integer keys under which changed attributes travel, and decides whether
 * two values differ enough to count as changed. The EfxAttr marks on the property classes refer to
 * these numbers, while the caller of CollectDiff or MergeDiff supplies the segment. Both ends of a
 * message must agree on the numbers, so renumbering one changes the meaning of its key.
 */
namespace Zarn;

/// <summary>
/// Numbers of the attributes that pilots and skills change. Messages from the room contain new values by key, which is the segment of the attribute
/// set × 1000 + the attribute's number.
/// </summary>
public static class EfxAttrUtils
{
    /// <summary>
    /// Air and ground missiles share the class MissileProperty and its marks, so the attribute
    /// number alone cannot tell them apart; the segment does.
    /// </summary>
    public const int AttrSeg_Plane = 1;
    public const int AttrSeg_AirMissile = 2;
    public const int AttrSeg_GroundMissile = 3;
    public const int AttrSeg_Cannon = 4;
    public const int AttrSeg_Decoy = 5;

    /// <summary>
    /// Each number must be unique and below SegmentSize, since the same number in one segment gives
    /// the same key.
    /// </summary>
    public const int UnitHashCode = 0; // whom the message is for
    public const int Armor = 1;
    public const int CurHp = 2; // belongs to the unit, not to its values
    public const int TotalHp = 3;
    public const int MissileDamage = 4;
    public const int MissileGrDamage = 5;
    public const int CannonDamage = 6;
    public const int DDSHJM = 7;
    public const int JPSHJM = 8;
    public const int PlaneNormalSpeed = 9;
    public const int PlaneMinSpeed = 10;
    public const int PlaneMaxSpeed = 11;
    public const int Agility = 12;
    public const int EnergyRegeneration = 13;
    public const int CannonCoolingTime = 14;
    public const int CannonOverheatThreshold = 15;
    public const int CannonPrecision = 16;
    public const int CriticalStrike = 17;
    public const int BJMSBL = 18;
    public const int JSXHNLJSBL = 19;
    public const int DecoyEffect = 20;
    public const int MissileLockRange = 21;
    public const int MissileLockSpeed = 22;
    public const int MissileSpeed = 23;
    public const int MissileTraceAngle = 24;
    public const int MotionConsumption = 25;
    public const int O_DZGR = 26;
    public const int O_MissileLockRange = 27;
    public const int O_MissileLockSpeed = 28;
    public const int O_MissileTraceAngle = 29;
    public const int ReducedDamage = 30;
    public const int ReloadMissileTime = 31;
    public const int TotalEnergy = 32;
    public const int PilotProtection = 33;
    public const int HurtPilotAbility = 34;
    public const int PilotRecoverSpeedAdd = 35;
    public const int EnergyConsumeReduce = 36;
    public const int ArmorRecover = 37;
    public const int FriendMissileTraceAngle = 38;
    public const int FriendCannonPrecision = 39;
    public const int ToSurfExtAirMissileDamageAdd = 40;
    public const int ToAirMissileDamageAdd = 41;
    public const int ToGrMissileDamageAdd = 42;
    public const int FromSurfDDSHJM = 43;
    public const int FromSurfJPSHJM = 44;
    public const int ToSurfExtCannonDamageAdd = 45;

    /// <summary>
    /// With 1000, attribute 1000 of segment 1 would get key 2000, the same as attribute 0 of
    /// segment 2.
    /// </summary>
    const int SegmentSize = 1000;

    /// <summary>
    /// Cannon damage is 6 + 4 * 1000 = 4006.
    /// </summary>
    public static int MakeAttrKey(int seg, int efxAttr) => efxAttr + seg * SegmentSize;

    /// <summary>
    /// Integer division drops the attribute: 4006 gives 4.
    /// </summary>
    [PublicApi]
    public static int GetKeySeg(int rawKey) => rawKey / SegmentSize;

    /// <summary>
    /// The remainder drops the segment: 4006 gives 6.
    /// </summary>
    [PublicApi]
    public static int GetEfxAttKey(int rawKey) => rawKey % SegmentSize;

    /// <summary>
    /// The tolerance is absolute: 2 and 2.00005 count as equal. From 1024 up, neighbouring floats
    /// are further apart than that, so any change counts. NaN on either side gives false.
    /// </summary>
    public static bool HasDiff(float a, float b) => MathF.Abs(a - b) > 0.0001f;

    [PublicApi]
    public static bool HasDiff(int a, int b) => a != b;
}
