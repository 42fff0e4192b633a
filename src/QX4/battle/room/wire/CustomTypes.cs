/*
 * Tells the room client how to turn the game's own types into bytes and back. Each property or
 * flag type has one shared WireLayout, and the small methods below only cast the value and pass it
 * to that layout. Coord is the exception: CoordType handles it, working on streams rather than
 * arrays. NexoPlugin calls Register while it is being constructed, before it subscribes to events.
 */
using RoomServer;
using Zarn;

namespace Nexo;

/// <summary>The game's types in room events. Codes and binary formats are fixed, because the room server uses the same.</summary>
public static class CustomTypes
{
    static readonly WireLayout<UnitProperty> unit = new(PropertyLayout.Unit);
    static readonly WireLayout<PlaneProperty> plane = new(PropertyLayout.Plane);
    static readonly WireLayout<MissileProperty> missile = new(PropertyLayout.Missile);
    static readonly WireLayout<CannonProperty> cannon = new(PropertyLayout.Cannon);
    static readonly WireLayout<DecoyProperty> decoy = new(PropertyLayout.Decoy);
    /// <summary>
    /// The 18 bytes are one each for camp and flagStatus, 4 for hashCode and 12 for position. The
    /// names are plain strings, so the compiler doesn't notice if a member is renamed.
    /// </summary>
    static readonly WireLayout<BattleFlag> flag = new(18, "camp", "flagStatus", "hashCode", "position");
    /// <summary>
    /// 13 bytes: one for camp and 12 for position.
    /// </summary>
    static readonly WireLayout<BattleFlagBase> flagBase = new(13, "camp", "position");

    /// <summary>Registers all types. Further calls do nothing.</summary>
    public static void Register()
    {
        // Each code must differ from the others here, since it identifies the type in the data.
        TryRegisterType(typeof(Coord), 68, CoordType.SerializeCoord, CoordType.DeserializeCoord);
        // SerializeUnitProperty and its counterpart are overloaded. The delegate type selects the
        // versions that work on a whole array without an offset.
        RoomClient.RegisterType(typeof(UnitProperty), 66, SerializeUnitProperty, DeserializeUnitProperty);
        RoomClient.RegisterType(typeof(PlaneProperty), 70, SerializePlaneProperty, DeserializePlaneProperty);
        RoomClient.RegisterType(typeof(MissileProperty), 77, SerializeMissileProperty, DeserializeMissileProperty);
        RoomClient.RegisterType(typeof(CannonProperty), 75, SerializeCannonProperty, DeserializeCannonProperty);
        RoomClient.RegisterType(typeof(DecoyProperty), 73, SerializeDecoyProperty, DeserializeDecoyProperty);
        RoomClient.RegisterType(typeof(BattleFlag), 72, SerializeBattleFlag, DeserializeBattleFlag);
        RoomClient.RegisterType(typeof(BattleFlagBase), 74, SerializeBattleFlagBase, DeserializeBattleFlagBase);
    }

    /// <summary>
    /// The writer returns the number of bytes it wrote, and the reader receives that length, as in
    /// CoordType.
    /// </summary>
    public static void TryRegisterType(Type type, byte code, Func<Stream, object, short> writer, Func<Stream, short, object> reader) =>
        RoomClient.RegisterType(type, code, writer, reader);

    /// <summary>
    /// This and the other writers that take an object throw an InvalidCastException for a value of
    /// another type.
    /// </summary>
    public static byte[] SerializeUnitProperty(object value) => unit.Write((UnitProperty)value);

    public static object DeserializeUnitProperty(byte[] bytes) => unit.Read(bytes);

    /// <summary>
    /// For scripts or callers that pack several values into one array: the offset is passed by
    /// reference, and the array belongs to the caller.
    /// </summary>
    [PublicApi]
    public static void SerializeUnitProperty(UnitProperty value, byte[] bytes, ref int offset) => unit.Write(value, bytes, ref offset);

    /// <summary>
    /// Takes the object to read into as an argument, whereas the overload above returns one.
    /// </summary>
    [PublicApi]
    public static void DeserializeUnitProperty(UnitProperty value, byte[] bytes, ref int offset) => unit.Read(value, bytes, ref offset);

    public static byte[] SerializePlaneProperty(object value) => plane.Write((PlaneProperty)value);

    public static object DeserializePlaneProperty(byte[] bytes) => plane.Read(bytes);

    public static byte[] SerializeMissileProperty(object value) => missile.Write((MissileProperty)value);

    public static object DeserializeMissileProperty(byte[] bytes) => missile.Read(bytes);

    public static byte[] SerializeCannonProperty(object value) => cannon.Write((CannonProperty)value);

    public static object DeserializeCannonProperty(byte[] bytes) => cannon.Read(bytes);

    public static byte[] SerializeDecoyProperty(object value) => decoy.Write((DecoyProperty)value);

    public static object DeserializeDecoyProperty(byte[] bytes) => decoy.Read(bytes);

    /// <summary>
    /// The flags use the same path as the properties, but their layouts are spelled out in this
    /// class.
    /// </summary>
    public static byte[] SerializeBattleFlag(object value) => flag.Write((BattleFlag)value);

    public static object DeserializeBattleFlag(byte[] bytes) => flag.Read(bytes);

    public static byte[] SerializeBattleFlagBase(object value) => flagBase.Write((BattleFlagBase)value);

    public static object DeserializeBattleFlagBase(byte[] bytes) => flagBase.Read(bytes);
}
