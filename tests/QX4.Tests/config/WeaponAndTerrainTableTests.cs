/*
 * Checks the weapon, price, terrain and voice tables with small JSON texts written in each test.
 * The main concern is where a value comes from when a row lacks it: a fixed default, the map
 * before it, the default map, or the name that was asked for. The terrain test is the fullest,
 * since maps are merged at several levels. The draw of the next map works from BattleContext
 * instead of a table, so that test sets the current map first.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests;

public class WeaponAndTerrainTableTests
{
    public WeaponAndTerrainTableTests() => Engine.Reset();

    /// <summary>
    /// Up to 49 the kind goes by tens, with everything below 20, even -1, a missile. From 50 on
    /// there is no such rule: 50 and 52 are cannons and 51 is a missile.
    /// </summary>
    [Theory]
    [InlineData(WeaponType.Missile, -1, 19, 51)]
    [InlineData(WeaponType.Cannon, 20, 29, 50, 52)]
    [InlineData(WeaponType.MissileGr, 30, 39)]
    [InlineData(WeaponType.Decoy, 40, 49)]
    public void AWeaponsIdTellsItsKind(WeaponType expected, params int[] ids) =>
        Assert.All(ids, id => Assert.Equal(expected, CfgDataUtils.GetWeaponType(id)));

    [Fact]
    public void WeaponsHaveValuesAndPrices()
    {
        var attributes = new WeaponAttrCfgData();
        // Weapon 12 has a number in place of a row and is still listed as a missile. The maximum
        // angle is read from "58": 11 has a row without it and gets 0, 12 has no usable row and
        // gets 70, and 51 gets its own 60.
        attributes.LoadConfig("""{ "11": { "55": "40" }, "12": 1, "51": { "58": 60 } }""");
        Assert.Equal([11, 12, 51], attributes.GetWeaponList(WeaponType.Missile));
        Assert.Equal([0, 70, 60], new[] { 11, 12, 51 }.Select(attributes.GetMissileMaxTraceAngle));
        Assert.Equal(40, attributes.GetMissileTraceAngle(11));
        Assert.Throws<ArgumentOutOfRangeException>(() => attributes.GetWeaponList(WeaponType.Campaign));

        var prices = new WeaponPriceCfgData();
        // Free means a "val" that reads as 0, and the text "none" does so too. A row without "val"
        // is not free, as 13 shows, and the "note" entry is skipped.
        prices.LoadConfig("""{ "10": { "val": 5 }, "11": { "val": 0 }, "13": {}, "21": { "val": "none" }, "note": 1 }""");
        Assert.Equal((11, 21), (prices.GetFreeWeapon(WeaponType.Missile), prices.GetFreeWeapon(WeaponType.Cannon)));
        Assert.False(prices.IsFreeWeapon(13));
    }

    [Fact]
    public void MapsInheritFromThoseBeforeThem()
    {
        var table = new TerrainCfgData();
        // HM takes what it lacks from "default", and Dubai1 takes it from Dubai, so a parent must
        // stand before its heirs. An empty text such as Dubai1's Fog counts as lacking. One key
        // may name several units, as "Plane,Airbus" does.
        table.LoadConfig("""
            {
              "default": {
                "Fog": "1,,2", "PlayerLimit": "-100,100|0,50|-200,200", "DefaultWatchUnitConfig": { "Distance": 40, "OffsetY": 3 },
                "WatchCamera": { "Far": 9, "Unit": { "Tank": { "Distance": 5 } } }
              },
              "HM": { "Fog": "7", "WatchCamera": { "Unit": { "Plane,Airbus": { "Distance": 80 } } } },
              "Dubai": { "SkyBoxOffset": 4 },
              "Dubai1": { "Fog": "" }
            }
            """);

        var map = table.GetConfig(TerrainName.HM);
        // The limit holds a low and a high end for each axis, and the centre is the middle of
        // each: -100..100, 0..50 and -200..200 give (0, 25, 0).
        Assert.Equal((new Vector3(0, 25, 0), 9), (map.PlayerLimit.CenterPos, map.WatchCamera.Far));
        Assert.Equal([5, 80, 80], new[] { UnitType.Tank, UnitType.Plane, UnitType.Airbus }.Select(unit => map.WatchCamera.Unit[unit].Distance));
        // HM gives Plane only a Distance; the OffsetY of 3 comes from DefaultWatchUnitConfig.
        Assert.Equal(3, map.WatchCamera.Unit[UnitType.Plane].OffsetY);
        Assert.Equal([7], map.Fog);
        Assert.Equal([1, 2], table.GetConfig(TerrainName.HD).Fog);
        // Merging must not write into the parent: HM's two added units may not appear in the
        // default map.
        Assert.Single(table.Default.WatchCamera.Unit);
        Assert.Equal(4, table.GetConfig(TerrainName.Dubai1).SkyBoxOffset);
        // The edges belong to the terrain, so a point on three of them at once is still inside.
        Assert.False(table.IsOutOfTerrain(TerrainName.HM, new Vector3(100, 50, -200), isPlayer: true));
        Assert.True(table.IsOutOfTerrain(TerrainName.HM, new Vector3(100.01f, 0, 0), isPlayer: true));

        // This text has neither a "default" nor a Dubai entry for Dubai2 to inherit from, and
        // loading it throws.
        Assert.Throws<FormatException>(() => table.LoadConfig("""{ "Dubai2": {} }"""));
    }

    [Fact]
    public void TheNextBattleIsFoughtElsewhere()
    {
        BattleContext.TerrainName = TerrainName.HD;
        // Free flight stays on the current map, while the draws below leave it out.
        Assert.Equal(TerrainName.HD, TerrainCfgData.GenerateRandomTerrain(GameMode.NEXO_FREE_FLIGHT));

        var drawn = new HashSet<TerrainName>();
        // 400 draws are enough for each of the seven other maps to turn up at least once. Order
        // sorts by enum value, so the expected list must be in that order too.
        for (var i = 0; i < 400; i++, Engine.Step()) drawn.Add(TerrainCfgData.GenerateRandomTerrain(GameMode.SURVIVAL));
        Assert.Equal(
            [TerrainName.HM, TerrainName.HL, TerrainName.XS, TerrainName.HG, TerrainName.HY, TerrainName.Dubai1, TerrainName.Dubai2], drawn.Order());
    }

    [Fact]
    public void VoicesFollowTheLanguage()
    {
        var table = new VoiceCfgData();
        table.LoadConfig("""{ "China": { "//": 1, "Win": ["a", "b"], "Lose": [] }, "Global": { "Draw": ["c"] } }""");
        // The names come from the China section alone: "//" is left out, "Lose" counts even with
        // no clips, and "Draw", found only under Global, is missing.
        Assert.Equal(["Win", "Lose"], table.GetAllVoiceNames());
        // After the reset clips are looked up under Global. "Win" has none there, so the name
        // itself is returned.
        Assert.Equal(["c", "Win"], new[] { "Draw", "Win" }.Select(table.GetClipId));
        Assert.Equal(["a", "b"], table.GetVoiceDic(SystemLanguage.ChineseTraditional)["Win"]);
    }
}
