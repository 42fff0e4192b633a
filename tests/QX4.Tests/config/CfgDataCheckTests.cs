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
    [InlineData("aiGradeParam", "{\n \"-1\": \"flipFlopProbe\" }", 2, "The column \"flipFlopProbe\" is unknown.")]
    [InlineData("aiBehaviourParamData", "{\n \"-1\": \"behaviourLevel,searchTargetSucProb,releaseDecoyProb,dodgeMissileProb,doubleMissileProb,fireMissileProb\",\n \"1\": \"1,0,5,0,0,0,0\" }", 3, "Row 1 has 7 cells for 6 columns.")]
    [InlineData("campaign", "{\n \"ScoreFactor\": 2.5,\n \"powerLimit\": {}, \"Level\": \"1,2\" }", 2, "2.5 is no whole number.")]
    [InlineData("weaponPrice", "{\n \"1\": {\n \"val\": \"8OO\" } }", 3, "\"8OO\" is no whole number.")]
    [InlineData("terrain", "{\n \"HD\": {\n \"BirthPointOffset\": \"0,5\" } }", 3, "\"0,5\" is no list of 3 numbers.")]
    [InlineData("escortAirbusData", "{\n \"player\": [\"1,2,3\"] }", 2, "\"1,2,3\" is no place like \"1,2,3|0,90,0\".")]
    [InlineData("planeCommonAttr", "[]", 1, "The table is no JSON object.")]
    [InlineData("planePilotCfg", "{}", 0, "\"ThirdCameraPos\" needs \"common\".")]
    [InlineData("weaponPrice", "{ \"1\": {}, \"21\": {}, \"31\": {}, \"41\": { \"val\": 5 } }", 0, "No weapon of the kind Decoy is free.")]
    public void AMistakeInATableIsNamedWithItsLine(string table, string text, int line, string mistake)
    {
        Engine.Reset();
        TestContent.Use(($"config/{table}.json", text));
        var file = Assets.Package.Files.Single();
        CfgDataCheck.Check(file);
        Assert.Equal([new ContentMistake($"config/{table}.json", line, mistake)], file.Mistakes);
    }
}
