/*
 * Loads the tables that steer computer pilots from short JSON texts and checks the lookups on
 * them: grades, target weights, state factors, manoeuvres and pilots. Most tables are filled
 * directly with LoadConfig, while the manoeuvres come through CfgDataCollection because they are
 * put together from several files. The constructor resets the engine before each test. Where a
 * lookup draws at random, the test counts many draws or sorts the result.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests;

public class AiTableTests
{
    public AiTableTests() => Engine.Reset();

    /// <summary>The grade table with rows whose cells are all the key's length.</summary>
    public static string Grades(params string[] keys)
    {
        // The row "-1" names the columns, taken here from the fields of AiGradeParam. A row has
        // ten cells, so the number below has to follow when a field is added.
        var columns = string.Join(',', typeof(AiGradeParam).GetFields().Select(field => field.Name));
        // Each cell repeats the key itself, so the number read back tells which row was found: row
        // "5" gives 5. A key such as "x" makes a row that can't be read as numbers.
        var rows = keys.Select(key => $"\"{key}\": \"{string.Join(',', Enumerable.Repeat(key, 10))}\"");
        return $$"""{ "-1": "{{columns}}", {{string.Join(',', rows)}} }""";
    }

    /// <summary>
    /// Below the first row and in a gap the first row answers, and above the last row the last one
    /// does. Level 3 therefore gets row 1, not its neighbour 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 2)]
    [InlineData(3, 1)] // a gap
    [InlineData(9, 5)]
    public void LevelsBeyondTheTableCountAsItsEnds(int level, float expected)
    {
        var table = new AiGradeParamCfgData();
        table.LoadConfig(Grades("1", "2", "5"));
        Assert.Equal(expected, table.GetAiGradeParam(level)!.gt4MissileProb);
    }

    /// <summary>
    /// The row "-1" holds the upper bounds of the distance bands, and a bound belongs to its own
    /// band: 100 takes the first weight, 100.5 the second. Past the last bound or the last weight,
    /// the last weight is used. An area without a row weighs 0.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 1)]
    [InlineData(1, 100.5f, 2)]
    [InlineData(1, 800, 3)]
    [InlineData(2, 800, 5)] // fewer weights than bands
    [InlineData(3, 0, 0)]
    public void TargetsAreWeighedByPlaceAndDistance(int area, float distance, float expected)
    {
        var table = new AILocationWeightCfgData();
        table.LoadConfig("""{ "-1": "100,300,600", "1": "1,2,3", "2": "4,5" }""");
        Assert.Equal(expected, table.GetCfgWeight(area, distance));
    }

    [Fact]
    public void StatesHaveTheirFactors()
    {
        var table = new AiPlaneStateArgCfgData();
        table.LoadConfig("""{ "FarTrace": { "speedStatus": -2, "enemyType": "0.5" }, "NearMoveAway": { "speedStatus": 3, "meleeMode": "2" } }""");

        // Only the sign of speedStatus matters here: -2 reads as down and 3 as up.
        Assert.Equal(AIPlaneSpeedStatus.down, table.DataMap[AIPlaneStateType.FarTrace].speedStatus);
        Assert.Equal(AIPlaneSpeedStatus.up, table.DataMap[AIPlaneStateType.NearMoveAway].speedStatus);
        Assert.Equal(0.5f, table.GetEnemyUnitTypeProbScale(AIPlaneStateType.FarTrace, UnitType.Plane));
        Assert.Equal(1, table.GetEnemyUnitTypeProbScale(AIPlaneStateType.FarTrace, UnitType.Tank));
        // A state that has a row without meleeMode gives 0, but a state without any row, Init,
        // gives 1.
        Assert.Equal((0f, 2f, 1f), (
            table.GetMeleeProbScale(AIPlaneStateType.FarTrace),
            table.GetMeleeProbScale(AIPlaneStateType.NearMoveAway),
            table.GetMeleeProbScale(AIPlaneStateType.Init)));
    }

    [Fact]
    public void ManoeuvresAreDrawnByWeightAmongThoseThatFit()
    {
        using var log = new LogCapture();
        TestContent.Use(
            ("config/aiMoveStateParam.json", """
                {
                  "far_rightHorizIn": { "minDis": "min", "maxDis": "max", "minHeight": 100, "maxHeight": "max" },
                  "far_top": { "minDis": 300, "maxDis": "Max", "maxHeight": 900, "area": "1,3" },
                  "far_down": { "minDis": 300, "maxDis": "far", "maxHeight": 900, "area": "0" }
                }
                """),
            ("config/aiMoveStateWeight.json", """{ "far_top": "0_1", "far_down": "0_3" }"""),
            ("config/aiEtcParam.json", """{ "keepDirProb": { "1": 0.9 }, "sustainScale": { "x": 2 }, "adaptiveDiff": {} }"""));
        var table = CfgDataCollection.GetAIMoveStateParamCfgData();

        // In area 3 both far_top and far_down fit, with the weights 1 and 3, so far_down is
        // expected in 3000 of 4000 draws. The allowed 200 to either side is about seven standard
        // deviations, so chance hardly ever fails this.
        var drawn = Enumerable.Range(0, 4000).Count(_ => table.GetParam(2, 90_000, 3, 500)!.msType == AIMoveStateType.far_down);
        Assert.InRange(drawn, 2800, 3200);
        // Area 2 is not in far_top's "1,3", while far_down's "0" lets any area pass.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(AIMoveStateType.far_down, table.GetParam(2, 90_000, 2, 500)!.msType));

        // The first argument picks the place in the weight text: 1 reads the leading 0 of "0_1"
        // and "0_3", and 2 reads the number after it. With no weight left to draw from, an error
        // is logged and the first manoeuvre is returned.
        Assert.Equal(AIMoveStateType.far_rightHorizIn, table.GetParam(1, 90_000, 3, 500)!.msType); // nothing has a weight
        Assert.Equal("Error: 选择状态失败", log.Lines[^1]);
        Assert.Equal(0.5f, table.GetAiKeepDirProb(1)); // one mistake spoils that whole file
    }

    [Fact]
    public void PilotsAreFoundByTheirPower()
    {
        var table = new AIPlaneAttrCfgData();
        table.LoadConfig("""
            {
              "-1": "plane,cannon,missile,missileGr,decoy,coat,combatPower1,combatPower2,badgeInfo,pilot,#armor",
              "20001": "101|102,21,1,31,41,7,500,300,0,3,12.5",
              "20002": "103,21,1,31,41,7,1,500,a|b,3,1",
              "20003": "201,21,1,31,41,7,1,900,0,3,1",
              "20005": "104,21,1,31,41,7,1,500,0,3,1",
              "26103": "103,21,1,31,41,7,1,500,0,3,1",
              "26105": "105,21,1,31,41,7,1,500,0,3,1"
            }
            """);

        // There is no pilot 7, so the first row, 20001, answers.
        var first = table.GetAIPlaneAttr(7)!;
        Assert.Equal([101, 102], first.PlaneIdList);
        Assert.Equal((31, 12.5f), (first.MissileGrID, first.Attr[ParameterType.armor]));
        Assert.Equal([null, ["a", "b"]], new[] { first.BadgeInfo, table.DataDic[20002].BadgeInfo });
        // The mode chooses the power column: 1V1 reads combatPower1 and BOSS reads combatPower2.
        Assert.Equal((500f, 300f), (table.GetPower(20001, GameMode.NEXO_VER_1V1), table.GetPower(20001, GameMode.BOSS)));

        // The powers for BOSS are 300, 500 and 900, and the nearest one wins. 400 lies equally far
        // from 300 and 500, and the earlier id is kept; 420 is 80 from 500 and 120 from 300, so it
        // goes to 20002.
        Assert.Equal([20001, 20002, 20003, 20003, 20001],
            new[] { 400, 420, 1000, 800, 100 }.Select(power => table.GetAIId(20001, 20003, power, null, null, GameMode.BOSS)));
        Assert.Equal(20002, table.GetAIId(20001, 20003, 100, [20001], null, GameMode.BOSS));
        // With no pilot between 5 and 6, the start of the range comes back as it is.
        Assert.Equal(5, table.GetAIId(5, 6, 100, null, null, GameMode.BOSS));

        // 20003 has another category, 20005 follows a gap, 26103 would fly the plane of 20002
        using var log = new LogCapture();
        var team = table.GetCampaignAIList(0, 1000, 1);
        // The first two come in random order, so they are sorted before the comparison.
        Assert.Equal([20001, 20002], team[..2].Order());
        // The places that can't be filled are given to 20001, and both failures are logged.
        Assert.Equal([20001, 26105, 20001], team[2..]);
        Assert.Equal(["Error: 战役主机获取失败", "Error: 战役僚机获取失败"], log.Lines);
    }
}
