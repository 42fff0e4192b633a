/*
 * Checks how property objects take in values: from JSON text, from messages keyed by attribute
 * number and from another object. MergeDiff applies such a message and CollectDiff produces one,
 * both limited to the attribute segment they are given. No scene is needed, so the tests do
 * without the unit fixture.
 */
using Zarn;

namespace QX4.Tests.Battle;

public class PropertyTests
{
    [Fact]
    public void JsonLeavesOutWhatIsZero()
    {
        // An object read from JSON starts at zero, not at the defaults of 200 and 100 that the
        // plain constructor sets. Numbers written as text are read, and unknown names are skipped.
        Assert.Equal((0f, 0f, 0), Of(new PlaneProperty("{}")));
        Assert.Equal((210f, 12.5f, 2), Of(new PlaneProperty("""{ "NormalSpeed": 210, "HP": "12.5", "CoatId": 2, "Other": 1 }""")));
        Assert.Equal((200f, 100f, 0), Of(new PlaneProperty()));

        // Not every gap means zero: the missing TransmitCntOnce becomes 2 and the unreadable
        // LookCntOnce 4, while ReloadTime is 0.
        var missile = new MissileProperty("""{ "TargetType": 2, "LookCntOnce": "many" }""");
        Assert.Equal((TargetType.Air, 2, 4, 0f), (missile.TargetType, missile.TransmitCntOnce, missile.LookCntOnce, missile.ReloadTime));

        Assert.Equal(0, new UnitProperty("""{ "ArmorRecoverPerSec": 2.5 }""").ArmorRecoverPerSec);
        Assert.Equal(2.5f, new PlaneProperty("""{ "ArmorRecoverPerSec": 2.5 }""").ArmorRecoverPerSec);

        static (float, float, int) Of(PlaneProperty plane) => (plane.NormalSpeed, plane.HP, plane.CoatId);
    }

    [Fact]
    public void AMessageChangesOnlyWhatItNames()
    {
        // All four objects get the same pack and pick the keys of their own segment: 3004 sets the
        // ground missile's damage to 55, and the air missile keeps 20.
        var pack = new Dictionary<int, object?> { [0] = 12, [1009] = 210f, [4015] = 6f, [3004] = 55f, [1012] = 50, [1005] = 1f };
        var plane = new PlaneProperty();
        var air = new MissileProperty();
        var ground = new MissileProperty();
        var cannon = new CannonProperty();
        plane.MergeDiff(pack, EfxAttrUtils.AttrSeg_Plane);
        air.MergeDiff(pack, EfxAttrUtils.AttrSeg_AirMissile);
        ground.MergeDiff(pack, EfxAttrUtils.AttrSeg_GroundMissile);
        cannon.MergeDiff(pack, EfxAttrUtils.AttrSeg_Cannon);

        Assert.Equal((210f, 40f), (plane.NormalSpeed, plane.RotateSpeed)); // a whole number is none of its values
        Assert.Equal((20f, 55f, 6f), (air.Damage, ground.Damage, cannon.HotTime));
    }

    [Fact]
    public void DifferencesMakeSuchAMessage()
    {
        var pack = new Dictionary<int, object?>();
        // The rotation differs by only 0.00005 and counts as equal. Id, CoatId and DFMFollowTime
        // differ clearly but are not part of the message.
        var other = new PlaneProperty { NormalSpeed = 210, RotateSpeed = 40.00005f, HP = 120, Id = 5, CoatId = 3, DFMFollowTime = 9 };
        new PlaneProperty().CollectDiff(other, pack, EfxAttrUtils.AttrSeg_Plane);
        Assert.Equal([(1001, 120f), (1009, 210f)], pack.Select(entry => (entry.Key, (float)entry.Value!)).Order());
    }

    [Fact]
    public void NewValuesLeaveWhatIsCarried()
    {
        var missile = new MissileProperty { Id = 1, Count = 3 };
        // Id and Count belong to the missile being carried and must survive the copy.
        missile.CopyDynamicAttrFrom(new MissileProperty { Id = 2, Count = 9, Damage = 44, TargetType = TargetType.Air });
        Assert.Equal((1, 3, 44f, TargetType.Air), (missile.Id, missile.Count, missile.Damage, missile.TargetType));
    }

    [Theory]
    [InlineData(UnitType.Tank, DamageSource.Cannon, true)]
    [InlineData(UnitType.Tank, DamageSource.Unknown, false)]
    [InlineData(UnitType.LaserBattery, DamageSource.Laser, false)]
    public void SomeWeaponsStandOnTheSurface(UnitType unit, DamageSource source, bool expected) =>
        Assert.Equal(expected, UnitUtils.IsFromGroundOrSea(unit, source));
}
