/*
 * Covers the tables of the single game modes: escort, air intercept, campaign and the cut scenes.
 * The escort and campaign tables are read from JSON, while the air intercept table gets its values
 * set directly. DramaAnimationClipMgr is shared and answers by BattleContext.GameMode, so the mode
 * has to be set before it is asked.
 */
using Zarn;
using Zarn.QX4;

namespace QX4.Tests;

public class ModeTableTests
{
    public ModeTableTests() => Engine.Reset();

    [Theory]
    [InlineData("[5, 6, 7, 8, 9, 10]", "5 5 6 9 10 9 10")]
    [InlineData("[5, 6]", "5 5 6 6 6 6 6")]
    public void EnemiesOfARoundComeInGroups(string delays, string expected)
    {
        var units = Enumerable.Repeat("Plane/", 41).ToArray(); // without a place: skipped, but counted
        // Planes come in groups of six, and position / 6 picks the delay: 0 and 5 take the first,
        // 6 the second, and 24 the fifth, which is 9. Position 40 would need a seventh and takes
        // the last. The Tank and the MissileVehicle take the fifth and sixth delay, or the last
        // one if the list is shorter.
        foreach (var place in new[] { 0, 5, 6, 24, 40 }) units[place] = "Plane/1,2,3|0,90,0";
        var table = new EscortAirbusCfgData();
        table.LoadConfig($$"""
            {
              "enemies": {
                "delay": { "tr": 7.5, "2": {{delays}} },
                "birth": { "//3": 1, "2": {{Json.Write(units.Append("Tank/0,0,0|0,0,0").Append("MissileVehicle/0,0,0|0,0,0"))}}, "4": ["tank/0,0,0|0,0,0", "99/0,0,0|0,0,0"] }
              }
            }
            """);
        Assert.Equal(expected, string.Join(' ', table.GetEnemyCreateInfoList(2)!.Select(enemy => enemy.Delay)));
        Assert.Null(table.GetEnemyCreateInfoList(4));
        // 7.5 is rounded to 8. Without an "airbus" section the flying time is 0; the next test
        // shows that a section without times gives 220 and 20.
        Assert.Equal((8, 0, 30f), (table.TankReviveTime, table.AirbusFlyTime, table.GroundUnitSpeed));
    }

    [Fact]
    public void PlacesOfTheEscortNeedAngles()
    {
        var table = new EscortAirbusCfgData();
        table.LoadConfig("""
            {
              "airbus": { "path": ["(1,2,3)|(0,90,0)", "1,2,3", "1,2|0,0,0"] }, "player": 5, "wingPlane": ["0,0,7|0,0,0"],
              "enemyPath": [["0,0,0|0,0,0"], [], [], [], ["4,0,0|0,0,0"], [], [], ["7,0,0|0,0,0"]]
            }
            """);
        // Three entries give two places: brackets are accepted, one incomplete entry is dropped
        // and the other becomes the default place.
        Assert.Equal([new Coord(new(1, 2, 3), new(0, 90, 0)), default], table.GetTargetNodesList());
        Assert.Equal((220, 20), (table.AirbusFlyTime, table.AirbusSlideTime));
        Assert.Equal([null, 7, null], new[] { -1, 0, 1 }.Select(index => table.GetWingPlaneCoord(index)?.Position.Z));
        Assert.Null(table.GetPlayerPlaneBirthPoint(0));
        // The path stands three places after the flag: 1 finds index 4 and 4 finds index 7. Flag 5
        // would need index 8 of eight paths, so it gets the first.
        Assert.Equal([4, 7, 0], new[] { 1, 4, 5 }.Select(flag => table.GetEnemyPath(flag)[0].Position.X));
    }

    /// <summary>
    /// Time is in milliseconds, the shield data and the time left are in seconds. In phase 2 the
    /// shield opens once 30 seconds have passed, not at 30 exactly. In phase 3 it is open for 10,
    /// closed for 5 and open for 20: at 12 seconds 3 are left until 15, at 20 there are 15 left
    /// until 35, and at 35 the closed 5 begin again.
    /// </summary>
    [Theory]
    [InlineData(1, 99999, false, 0)]
    [InlineData(2, 30000, false, 0)]
    [InlineData(2, 30001, true, 0)]
    [InlineData(3, 4000, true, 6)]
    [InlineData(3, 12000, false, 3)]
    [InlineData(3, 20000, true, 15)]
    [InlineData(3, 35000, false, 5)]
    public void TheCarriersShieldComesAndGoes(int phase, float time, bool isOpen, float next)
    {
        var table = new AirInterceptCfgData { ShieldData2 = 30, ShieldData3 = [10, 5, 20] };
        Assert.Equal((isOpen, next), (table.IsEnergyShieldOpen(phase, time, out var seconds), seconds));
    }

    [Fact]
    public void WingmenStartBesideTheirPlayer()
    {
        var table = new AirInterceptCfgData { BirthPoints = [.. Enumerable.Range(0, 9).Select(x => new Coord(new(x, 0, 0), default))] };
        // The points come in threes, a player followed by two wingmen, so 0, 3 and 6 are passed
        // over. Wingman 5 is the second in the third group: 2 × 3 + 2 = 8.
        Assert.Equal([1f, 2, 4, 5, 8], new[] { 0, 1, 2, 3, 5 }.Select(wingman => table.GetWingPlaneCoord(wingman)!.Value.Position.X));
    }

    [Fact]
    public void RoomLevelsHaveTheirEnemies()
    {
        var table = new CampaignCfgData();
        table.LoadConfig("""{ "ScoreFactor": 2.5, "powerLimit": { "100": ["10,20,30", "15,25,35"] }, "Level": "1,3|5,9|4,4" }""");
        // ScoreFactor is read as a whole number, so 2.5 leaves it at 0.
        Assert.Equal((20, 25, 0f), (table.GetMinPower(GameMode.NEXO_VER_1V1, 2), table.GetMaxPower(GameMode.NEXO_VER_1V1, 2), table.ScoreFactor));
        // The upper end of "5,9" is not drawn, but "4,4" still gives 4.
        Assert.Equal([5, 6, 7, 8], Enumerable.Range(0, 200).Select(_ => table.GetLevel(2)).Distinct().Order());
        Assert.Equal(4, table.GetLevel(3));
    }

    [Fact]
    public void AFailingEscortTableKeepsWhatItHasRead()
    {
        var table = new EscortAirbusCfgData();
        Assert.Throws<FormatException>(() => table.Load("""{ "airbus": { "path": ["1,2,3|0,0,0", 5] } }"""));
        Assert.Single(table.GetTargetNodesList());
        // The list of drone places is already created when the missing key throws, so it is empty
        // and not null.
        Assert.Throws<KeyNotFoundException>(() => table.Load("""{ "drone": {} }"""));
        Assert.Empty(table.DroneBirthPoints!);

        // The delay 5 is no list, but that shows only once a unit has a place; "nothing" has none,
        // so this load passes.
        table.Load("""{ "enemies": { "delay": 5, "birth": { "1": ["nothing"] } } }""");
        Assert.Throws<FormatException>(() => table.Load("""{ "enemies": { "delay": 5, "birth": { "1": ["Tank/0,0,0|0,0,0"] } } }"""));
    }

    [Fact]
    public void CutScenesFollowTheMode()
    {
        var clips = DramaAnimationClipMgr.Inst;
        BattleContext.GameMode = GameMode.NEXO_AirIntercept;
        Assert.Equal(5.5f, clips.GetDramaAnimClipAttr(clips.GetCampaignEntryClipNameList(1)[2]).startFadeout);

        BattleContext.GameMode = GameMode.LABS_NAVAL_BATTLE;
        Assert.Equal(["DramaAnim_c7", "DramaAnim_c8", "DramaAnim_c9", "DramaAnim_c10"], clips.GetNavalBattleEntryClipNameList(3, 2));
        Assert.Equal(7.5f, clips.GetDramaAnimClipAttr("DramaAnim_c10").startFadeout);
        // This clip is unknown to the naval mode that was set above.
        Assert.Throws<KeyNotFoundException>(() => clips.GetDramaAnimClipAttr("AirIntercept_1"));
    }
}
