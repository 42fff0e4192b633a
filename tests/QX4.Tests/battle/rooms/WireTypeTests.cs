using Google.Protobuf;
using Nexo;
using RoomServer;
using Zarn;
using Zarn.Nexo;
using Zarn.Protocol;
using Bytes = Zarn.Nexo.Protocol;

namespace QX4.Tests.Battle;

public sealed class WireTypeTests
{
    enum Choice { First }

    public static TheoryData<Func<object, byte[]>, Func<byte[], object>, object, int, int, string> Layouts => new()
    {
        { CustomTypes.SerializeUnitProperty, CustomTypes.DeserializeUnitProperty, new UnitProperty { ArmorRecoverPerSec = 1 }, 28, 24, "3F800000" },
        { CustomTypes.SerializePlaneProperty, CustomTypes.DeserializePlaneProperty, new PlaneProperty { CoatId = 258, JSXHNLJSBL = 1 }, 144, 72, "000001023F800000" },
        { CustomTypes.SerializePlaneProperty, CustomTypes.DeserializePlaneProperty, new PlaneProperty { ToSurfExtCannonDamageAdd = 1 }, 144, 140, "3F800000" },
        { CustomTypes.SerializeMissileProperty, CustomTypes.DeserializeMissileProperty, new MissileProperty { TargetType = TargetType.Air, LookCntOnce = 4 }, 69, 56, "02000000010000000400000000" },
        { CustomTypes.SerializeCannonProperty, CustomTypes.DeserializeCannonProperty, new CannonProperty { Count = 7, HotTime = 1 }, 40, 24, "000000073F800000" },
        { CustomTypes.SerializeDecoyProperty, CustomTypes.DeserializeDecoyProperty, new DecoyProperty { Id = 41, Count = 2 }, 20, 0, "0000002900000002" },
        { CustomTypes.SerializeBattleFlag, CustomTypes.DeserializeBattleFlag, new BattleFlag(Camp.Blue, Vector3.UnitX) { flagStatus = BattleFlagStatus.Moving, hashCode = 5 }, 18, 0, "0201000000053F800000" },
        { CustomTypes.SerializeBattleFlagBase, CustomTypes.DeserializeBattleFlagBase, new BattleFlagBase(Camp.Red, Vector3.UnitZ), 13, 9, "3F800000" },
    };

    [Theory]
    [MemberData(nameof(Layouts), DisableDiscoveryEnumeration = true)]
    public void PropertySetsHaveTheirFixedLayouts(Func<object, byte[]> write, Func<byte[], object> read, object value, int size, int offset, string expected)
    {
        var bytes = write(value);
        Assert.Equal((size, expected), (bytes.Length, Convert.ToHexString(bytes, offset, expected.Length / 2)));
        Assert.Equal(bytes, write(read(bytes)));
        Assert.Throws<IndexOutOfRangeException>(() => read(bytes[..8]));
    }

    public static TheoryData<PropertyLayout, Type> SharedLayouts => new()
    {
        { PropertyLayout.Unit, typeof(UnitProperty) },
        { PropertyLayout.Plane, typeof(PlaneProperty) },
        { PropertyLayout.Missile, typeof(MissileProperty) },
        { PropertyLayout.Cannon, typeof(CannonProperty) },
        { PropertyLayout.Decoy, typeof(DecoyProperty) },
    };

    [Theory]
    [MemberData(nameof(SharedLayouts), DisableDiscoveryEnumeration = true)]
    public void TheRoomServersFieldsHaveTheTypesOfTheClientsMembers(PropertyLayout layout, Type type) => Assert.All(layout.Fields, field =>
    {
        var member = type.GetProperty(field.Key)!.PropertyType;
        Assert.Equal(member == typeof(float) ? 'f' : member == typeof(int) ? 'i' : 'b', field.Value.Kind);
    });

    [Fact]
    public void LengthsThatCannotBeAreRefused()
    {
        var (buffer, offset) = (new byte[40000], 0);
        Bytes.Serialize(new string('a', 32767), buffer, ref offset);
        Assert.Equal("7FFF", Convert.ToHexString(buffer, 0, 2));
        Assert.EndsWith("Yours is: 32768", Assert.Throws<NotSupportedException>(() => Bytes.Serialize(new byte[32768], buffer, ref offset)).Message);

        offset = 0;
        Assert.Throws<InvalidDataException>(() => Bytes.DeserializeString([0x80, 0], ref offset));
        Assert.Throws<InvalidDataException>(() => CoordType.DeserializeCoord(new MemoryStream(buffer), 20));
    }

    [Fact]
    public void ARecordsSizeCountsItsFlagAndThePropertiesThatAreSet()
    {
        var (record, properties) = (new Sample(), NetworkData.GetPropertyInfos(typeof(Sample)));
        NetworkData.SetCheck(record, 0);
        NetworkData.SetCheck(record, 2);
        Assert.Equal((2 + 4 + 1, ShortNDataObjectFlag.Key01 | ShortNDataObjectFlag.Key03), (NetworkData.GetSize(record, properties), record.Flag));
        record.SetFullFlag();
        Assert.Equal((2 + 4 + 2 + 1, ushort.MaxValue), (NetworkData.GetSize(record, properties), (ushort)record.Flag));
    }

    [Fact]
    public void ByteCodesAreUniqueUntilTheyRunOut()
    {
        var codes = new ByteHashCodeMgr();
        byte[] given = [.. Enumerable.Range(0, 255).Select(user => codes.GetHashCode($"{user}"))];
        Assert.Equal(Enumerable.Range(1, 255), given.Order().Select(code => (int)code));
        Assert.Equal(given[7], codes.GetHashCode("7"));
        Assert.Throws<InvalidOperationException>(() => codes.GetHashCode());
    }

    [Fact]
    public void GeometryMessagesConvertToTheEnginesTypes()
    {
        Assert.Equal("150000803F", Convert.ToHexString(((Vector3Msg)Vector3.UnitY).ToByteArray()));
        Assert.True(Vector3.Distance(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, new CoordMsg { Ey = 90 }.Quaternion)) < 1e-5f);
    }

    sealed class Sample : ShortNetworkData
    {
        [NDataOrder(2)] public Choice Kind { get; set; }
        [NDataOrder(0)] public float Speed { get; set; }
        [NDataOrder(1)] public short Count { get; set; }
        [NDataOrder(3)] public int ReadOnly => 0;
        public int Unmarked { get; set; }

        public override object? GetVal(int i) => null;
    }
}
