using Zarn;

namespace QX4.Tests;

public class CfgDataCheckTests
{
    [Theory]
    [InlineData("aiGradeParam", "{\n \"-1\": \"flipFlopProb\",\n \"1\": \"0.5\" }", 3, "There is no column \"attackAiWeight\".")]
    [InlineData("planeMiscCfg", "{\n \"planePrefab\": {},\n \"planeMaterials\": {} }", 1, "\"planeMaterial\" is missing.")]
    [InlineData("planeEtcInfo", "{\n \"101\": { \"ord\": 1,\n \"prize\": 5 } }", 3, "\"prize\" is unknown.")]
    [InlineData("planeBaseProperty", "{\n \"armor\": { \"val\": 1 },\n \"armour\": {} }", 3, "\"armour\" is unknown.")]
    [InlineData("weaponAttr", "{\n \"1\": { \"51\": 1 },\n \"x\": {} }", 3, "\"x\" is no whole number.")]
    [InlineData("aiPlaneStateCond", "{\n \"FarTrase\": {} }", 2, "\"FarTrase\" is no AIPlaneStateType.")]
    [InlineData("pilotMiscCfgData", "{\n \"GradeAddAttr\": {},\n \"GradeLimits\": {} }", 1, "\"GradeLimit\" is missing.")]
    [InlineData("pilotSkillCfgData", "{\n \"7\": { \"AddAttr\": [{\n \"AttrType\": \"armour\",\n \"AttrValue\": 1 }] } }", 4, "\"AttrValue\" is unknown.")]
    [InlineData("campaign", "{\n \"powerLimit\": {},\n \"Level\": \"1,2|3\" }", 3, "\"3\" is no range like 1,3.")]
    [InlineData("escortAirbusData", "{\n \"player\": [],\n \"airbus\": { \"flightTime\": 9 } }", 3, "\"flightTime\" is unknown.")]
    public void AMistakeInATableIsNamedWithItsLine(string table, string text, int line, string mistake)
    {
        Engine.Reset();
        TestContent.Use(($"config/{table}.json", text));
        var file = Assets.Package.Files.Single();
        CfgDataCheck.Check(file);
        Assert.Equal([new ContentMistake($"config/{table}.json", line, mistake)], file.Mistakes);
    }
}
