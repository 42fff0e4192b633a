/*
 * Feeds small hand-written JSON tables to the plane and equipment config classes and checks what
 * their lookups return. Each test builds its own table object, calls LoadConfig on it and then
 * asks for values, except the plane list, which TestContent puts in place of a config file and
 * CfgDataCollection loads. The cases centre on rows that are absent, mistyped or shared, because
 * the lookups answer those with a default rather than an exception. Logged lines are part of the
 * expected result, so the wording of a log message matters here.
 */
using Zarn;

namespace QX4.Tests;

public class PlaneTableTests
{
    /// <summary>
    /// xUnit builds a new instance for every test case, so this reset runs before each one and
    /// static engine state does not carry over.
    /// </summary>
    public PlaneTableTests() => Engine.Reset();

    [Fact]
    public void BadConstantsKeepTheirValueAndTheRestIsRead()
    {
        using var log = new LogCapture();
        var table = new PlaneCommonAttrCfgData();
        // Names are matched by exact case, so "agility" leaves Agility at 0. Armor is a list and
        // BDBGrRangeAdd is past the int range of 2147483647; both keep 0. The text "2.5" is read
        // as a number, and 13.5 is rounded to 14 for the int field.
        table.LoadConfig("""{ "agility": 1, "Armor": [1], "CritMaxDis": "2.5", "BDBGrRangeAdd": 3000000000, "PilotInjureDuration": 13.5 }""");

        Assert.Equal((0f, 0f, 2.5f, 0, 14), (table.Agility, table.Armor, table.CritMaxDis, table.BDBGrRangeAdd, table.PilotInjureDuration));
        // The counts depend on how many constants the class has: adding one that this JSON does
        // not name raises the 59.
        Assert.Equal(59, log.Lines.Count(line => line.EndsWith(" 字段未配置!")));
        Assert.Equal(2, log.Lines.Count(line => line == "Error: 解析数据异常"));
    }

    [Theory]
    [InlineData(ParameterType.agility, 40, 50)]
    [InlineData(ParameterType.totalEnergy, 100, 100)]
    [InlineData(ParameterType.planeSpeed, 165, 165)]
    [InlineData(ParameterType.criticalStrike, 0.1f, 0.1f)]
    [InlineData(ParameterType.cannonRange, 1000, 1100)]
    [InlineData(ParameterType.missileSpeed, 0, 0.3f)]
    public void OffsetsCombineWithTheConstants(ParameterType attribute, float basic, float own)
    {
        // planeSpeed is 160 + 0.5 * 10 = 165: the plane's agility offset of 10 is multiplied by
        // AgilityAddSpeedParam, not its total of 50, and the bonus is already in the basic value.
        // Agility adds its offset, 40 + 10 = 50, while cannonRange takes it as a share, 1000 * (1
        // + 0.1) = 1100. missileSpeed has a base of 0 and still gets 0.3, so its offset is added.
        var common = new PlaneCommonAttrCfgData { Agility = 40, PlaneSpeed = 160, AgilityAddSpeedParam = 0.5f, CriticalStrike = 5, CannonRange = 1000 };
        var plane = new PlaneParameter(1, PlaneNature.Attack, new() { [ParameterType.agility] = 10, [ParameterType.cannonRange] = 0.1f, [ParameterType.missileSpeed] = 0.3f });

        Assert.Equal(basic, plane.GetBasicAttr(attribute, common), 4);
        Assert.Equal(own, plane.GetCombineAttr(attribute, common), 3);
    }

    [Fact]
    public void PlanesComeInTheirOrderAndUnknownOnesAsTheDefault()
    {
        TestContent.Use(
            ("config/planeEtcInfo.json", """{ "101": { "ord": 5, "cat": "b" }, "205": { "ord": 1, "cat": "A", "priTyp": "GOLD", "pri": 7, "epm": 1.333 } }"""));
        var table = CfgDataCollection.GetPlaneEtcInfoCfgData();

        // The order follows "ord", 1 before 5, and not the id or the place in the file. Category
        // and price type are read in any case: "b" matches PlaneCategory.B and "GOLD" prints as
        // gold.
        Assert.Equal([205, 101], table.GetPlaneList());
        Assert.Equal([101], table.GetPlaneList(PlaneCategory.B));
        Assert.Equal(101, table.GetBasicPlane());
        // An id that is not in the table gets the row of the basic plane, 101, so callers must
        // compare Id if they need to know whether the plane exists.
        Assert.Equal(101, table.GetPlaneEtcInfo(999)!.Id);
        Assert.Equal(["gold:7", "none:0"], table.GetAllPlaneEtcInfo().Select(plane => $"{plane.Price}"));

        var equipment = new EquipmentCfgData();
        equipment.LoadConfig("""{ "maxStar": { "7": 5 }, "maxLev": { "701": 1, "703": 3, "705": 5 }, "price": { "70203": "gold:100" } }""");
        // The key of maxLev is type * 100 + star, and the star is first held between 1 and the
        // type's maxStar. Star 0 reads 701, star 9 is cut to 5 and reads 705.
        Assert.Equal([1, 5, 3], new[] { 0, 9, 3 }.Select(star => equipment.GetMaxLevel(7, star)));
        // The key 70203 is 7 * 10000 + 2 * 100 + 3. The price is multiplied by the plane's epm and
        // rounded up: 100 * 1.333 = 133.3 becomes 134. Plane 999 has no row, and its factor is 1.
        Assert.Equal("gold:134", $"{equipment.GetEquipmentPrice(205, 7, 2, 3)}");
        Assert.Equal("gold:100", $"{equipment.GetEquipmentPrice(999, 7, 2, 3)}");
    }

    [Fact]
    public void LooksOfPlanesFallBackToTheCommonRow()
    {
        // Reflection over the private fields gives every section an empty object, so the test
        // fills in only those it needs. The section name is the field name without "Dic", unless
        // it contains "Dic_"; renaming a private field therefore changes the JSON written here.
        var sections = typeof(PlaneMiscCfgData).GetFields(System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)
            .Select(field => field.Name.Contains("Dic_") ? field.Name : field.Name.Replace("Dic", ""))
            .ToDictionary(name => name, _ => (object?)new Dictionary<string, object?>());
        sections["planePrefab"] = new Dictionary<string, object?> { ["7"] = "Kite", ["note"] = "skipped" };
        sections["missilePrefab"] = new Dictionary<string, object?> { ["Kite"] = new Dictionary<string, object?> { ["Dart"] = "KiteDart" } };
        sections["planeDisplayPosition"] = new Dictionary<string, object?> { ["0"] = "(0,1.5,0)" };
        sections["planeShadowDisplayPosition"] = new Dictionary<string, object?> { ["0"] = "1,0,1", ["7"] = "0,2,0" };
        sections["hangarPlaneScale"] = new Dictionary<string, object?> { ["7"] = "80%", ["8"] = 1.25 };
        var table = new PlaneMiscCfgData();
        table.LoadConfig(Json.Write(sections));

        // Two steps: plane 7 gives the prefab name Kite, and Kite's own row turns Dart into
        // KiteDart.
        Assert.Equal("KiteDart", table.GetMissilePrefabPathWithPlaneName(7, "Dart"));
        // Row "0" is the common one. A position uses it when the plane has no row, and a rotation
        // with neither row comes out as Vector3.One.
        Assert.Equal(new Vector3(0, 1.5f, 0), table.GetPlaneDisplayPosition(7));
        Assert.Equal(Vector3.One, table.GetPlaneDisplayRotation(7));
        // For shadows the two rows are added rather than chosen between: (1,0,1) + (0,2,0) =
        // (1,2,1) for plane 7, and the common row alone for plane 8.
        Assert.Equal((new Vector3(1, 2, 1), new Vector3(1, 0, 1)), (table.GetPlaneShadowDisplayPosition(7), table.GetPlaneShadowDisplayPosition(8)));
        // A scale may be a percentage text or a number; with no row it is 0, not 1.
        Assert.Equal((0.8f, 1.25f, 0f), (table.GetHangarPlaneScale(7), table.GetHangarPlaneScale(8), table.GetHangarPlaneScale(9)));

        // The capture starts only now, so the list below holds just the line from the lookup of
        // plane 8, which gets the default prefab name.
        using var log = new LogCapture();
        Assert.Equal("A10", table.GetPlanePrefabName(8));
        Assert.Equal(["Error: 飞机没有配置对应的prefab名称 => 8"], log.Lines);
    }

    [Fact]
    public void CockpitsAndLandingPlacesAreFound()
    {
        var table = new PlanePilotCfgData();
        table.LoadConfig("""
            {
              "EngineRoom_A": [7, "8"], "EngineRoom_B": [7, 9],
              "EngineRoomPos": { "7": "0,1,2", "note": "x" }, "EngineRoomScale": { "7": 2 },
              "CameraPosInEngineRoom": { "EngineRoom_A": "(1,1,1)" },
              "AutoLandPoint": { "//": [], "Moon": [], "HM": 5, "HD": ["0,100,0"] },
              "ThirdCameraPos": { "common": "0,3,-14", "Kite": "0,2,-9" }
            }
            """);

        // Plane 7 stands in both rooms and gets the first. A plane in no room gets an empty
        // string, not null.
        Assert.Equal(["EngineRoom_A", "EngineRoom_B", ""], new[] { 7, 9, 10 }.Select(table.GetEngineRoomPrefab));
        // The camera's place in the room is scaled and then moved by the room's position: (1,1,1)
        // * 2 + (0,1,2) = (2,3,4).
        Assert.Equal(new Vector3(2, 3, 4), table.GetEngineRoomCameraLocalPos(7));
        Assert.Equal(new Vector3(0, 3, -14), table.GetThirdCameraLocalPos("Barrel"));
        Assert.Equal(685.714f, table.PlaneSpeedDashboardMax, 3);
        // HM has a number where a list belongs, which gives null; neither that nor the "//" and
        // "Moon" entries stop the load.
        Assert.Null(table.GetAutoLandPointList(TerrainName.HM));

        var points = table.GetAutoLandPointList(TerrainName.HD)!;
        // The height limit is 10 above the landing point at 100 and is exclusive: 109.9 passes,
        // 110 does not. The last case is low enough but too far off, with x raised from 1000 to
        // 1600, which takes the horizontal distance from about 2236 to 2561.
        Assert.True(table.CanAutoLand(new Vector3(1000, 109.9f, 2000), points));
        Assert.False(table.CanAutoLand(new Vector3(1000, 110, 2000), points));
        Assert.False(table.CanAutoLand(new Vector3(1600, 0, 2000), points));
    }
}
