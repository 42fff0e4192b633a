/*
 * Feeds broken tables to CfgDataCheck and compares the mistakes it records on each content file.
 * The first test covers the form of a single table, where a mistake carries its line. The other
 * two cover references between files: weapons to models, sounds, texts and pictures, and pilots or
 * skills to what they use. Check is run only on the files named in each test; the others are there
 * to be looked up. In the expected lists, the mistakes of a file stand in the order in which they
 * were found.
 */
using Zarn;

namespace QX4.Tests;

public class CfgDataCheckTests
{
    /// <summary>
    /// Names only plane 101 and the weapons 1 and 31. Weapon 2 and plane 102 are left out on
    /// purpose, and the model "B" of weapon 31 is not in the MissileTrace below; the test expects a
    /// mistake for each of these.
    /// </summary>
    const string PlaneMisc = """
        {
          "planePrefab": { "101": "A" }, "planeMaterial": {}, "planeShadow": {}, "weaponName": { "1": "A", "31": "B" }, "missilePrefab": {},
          "planeShadowDisplayScale": {}, "airportPlaneScale": {}, "hangarPlaneScale": {}, "planeDisplayPosition": {}, "planeDisplayRotation": {},
          "planeShadowDisplayPosition": {}, "planeEngineFlamePosition": {}, "planeEngineFlameScale": {}, "planeShadowPositionDic_Hangar": {},
          "planeShadowScaleDic_Hangar": {}, "planeShadowPositionDic_Airport": {}, "planeShadowScaleDic_Airport": {}, "planeDisplayPositionDic_Airport": {}
        }
        """;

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
    public void AMistakeInATableIsNamedWithItsLine(string table, string text, int line, string mistake)
    {
        Engine.Reset();
        TestContent.Use(($"config/{table}.json", text));
        // Single also makes sure that the package holds just the table under test.
        var file = Assets.Package.Files.Single();
        CfgDataCheck.Check(file);
        Assert.Equal([new ContentMistake($"config/{table}.json", line, mistake)], file.Mistakes);
    }

    [Fact]
    public void WeaponsWithoutSoundOrModelAndPilotsWithoutWeaponsAreNamed()
    {
        Engine.Reset();
        // Each gap leads to one expected line. Missile 2 has no name and lacks Missile_fire2_2,
        // since a missile needs both a "fire" and a "fire2" sound, while the decoy 41 gets by with
        // one. Pilot 20001 uses only what exists; pilot 20002 has a plane, a cannon and a missile
        // that do not.
        TestContent.Use(
            ("config/weaponAttr.json", """{ "1": {}, "2": {}, "21": {}, "31": {}, "41": {} }"""),
            ("config/planeMiscCfg.json", PlaneMisc),
            ("particle_prefab/MissileTrace.json", """{ "components": [{ "is": "MissileModelManager", "MissileModels": ["@A"] }], "children": [{ "name": "A" }] }"""),
            ("config/aiPlaneAttr.json", """{ "-1": "plane,cannon,missile,missileGr,decoy,coat,combatPower1,combatPower2,badgeInfo,pilot", "20001": "101,21,1,31,41,0,0,0,0,0", "20002": "102,12,7,31,41,0,0,0,0,0" }"""),
            ("audio/AudioConfig.json", """{ "Missile_fire_1": "a", "Missile_fire2_1": "a", "Missile_fire_2": "a", "Missile_fire_31": "a", "Missile_fire2_31": "a", "Decoy_fire_41": "a" }"""));
        foreach (var file in Assets.Package.Files.Where(file => file.Name is "weaponAttr" or "aiPlaneAttr")) CfgDataCheck.Check(file);
        // Sorting by name from the end puts weaponAttr before aiPlaneAttr, so the weapon mistakes
        // come first whatever order the package lists its files in.
        Assert.Equal(
        [
            "Missile 2 needs a \"weaponName\" in planeMiscCfg.json.",
            "MissileTrace.json needs \"B\" among its \"MissileModels\".",
            "AudioConfig.json needs \"Missile_fire2_2\".",
            "Pilot 20002 has the missile 7, which does not exist.",
            "Pilot 20002 has the cannon 12, which does not exist.",
            "Pilot 20002 has the plane 102, which does not exist.",
        ],
        Assets.Package.Files.OrderByDescending(file => file.Name).SelectMany(file => file.Mistakes).Select(mistake => mistake.Text));
    }

    [Fact]
    public void WhatPlayersSeeOfWeaponsAndSkillsHasToExist()
    {
        Engine.Reset();
        // Weapon 1 has its texts, its picture and no price, so it counts as the free missile and
        // is not named. Weapon 21 costs 5, which leaves its kind, Cannon, without a free weapon;
        // MissileGr and Decoy have no weapon at all. Skill 7 has a name but no description, icon
        // or existing trigger.
        TestContent.Use(
            ("language/English.json", """{ "is": "Language", "Code": "en" }"""),
            ("language/texts/a.json", """{ "WeaponName_1": { "en": "a" }, "WeaponStory_1": { "en": "a" }, "WeaponName_21": { "en": "a" }, "PilotSkillName_7": { "en": "a" } }"""),
            ("ui/sprite/Weapon_1.png", ""),
            ("config/weaponAttr.json", """{ "1": {}, "21": {} }"""),
            ("config/weaponPrice.json", """{ "1": {}, "21": { "val": 5 } }"""),
            ("config/pilotSkillCfgData.json", """{ "7": { "TriggerId": 1, "AddAttr": [] } }"""));
        foreach (var file in Assets.Package.Files.Where(file => file.Name is "weaponPrice" or "pilotSkillCfgData")) CfgDataCheck.Check(file);
        // Again sorted from the end, so weaponPrice comes before pilotSkillCfgData. The mistakes
        // about a whole kind precede those about a single weapon.
        Assert.Equal(
        [
            "No weapon of the kind Cannon is free.",
            "No weapon of the kind MissileGr is free.",
            "No weapon of the kind Decoy is free.",
            "Weapon 21 needs the text \"WeaponStory_21\".",
            "Weapon 21 needs a picture.",
            "Skill 7 has the trigger 1, which does not exist.",
            "Skill 7 needs the text \"PilotSkillDes_7\".",
            "Skill 7 needs an icon.",
        ],
        Assets.Package.Files.OrderByDescending(file => file.Name).SelectMany(file => file.Mistakes).Select(mistake => mistake.Text));
    }
}
