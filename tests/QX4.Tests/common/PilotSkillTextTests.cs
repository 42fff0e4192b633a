/*
 * Checks pilot skill descriptions in three ways: with values computed from a made-up skill,
 * against the shipped language texts and skill table, and plane names obtained from a script
 * function. The made-up skill is described by a text that is only a placeholder, so the expected
 * strings contain nothing but the formatted value and its colour tags. The constructor resets the
 * engine so that configuration and script state set by one test don't reach the next.
 */
using System.Text.RegularExpressions;
using Zarn;

namespace QX4.Tests;

public class PilotSkillTextTests
{
    const string Highest = "<color=#2E92BC>";
    const string Increase = "<color=#34CC29>";
    const string Value = "<color=#CCFFF3>";

    public PilotSkillTextTests() => Engine.Reset();

    /// <summary>
    /// The value is 0.05 + level * 0.01, so level 3 gives 8%, two stacks 16%, and grade 5 a maximum
    /// of 10%. At level 5 no increase is shown. armorRecover is a plain number, not a percentage,
    /// and for skill 2031 it is multiplied by ReducedDamage: 0.1 * 20 = 2.
    /// </summary>
    [Theory]
    [InlineData(7, ParameterType.planeSpeed, 3, $"{Value}16%</color>", $"{Value}8%</color>{Increase}(+1%)</color>", $"8%{Highest}(FullStarProperty10%)</color>")]
    [InlineData(7, ParameterType.planeSpeed, 5, $"{Value}20%</color>", $"{Value}10%</color>", $"10%{Highest}(FullStarProperty10%)</color>")]
    [InlineData(7, ParameterType.armorRecover, 5, $"{Value}0.2</color>", $"{Value}0.1</color>", $"0.1{Highest}(FullStarProperty0.1)</color>")]
    [InlineData(2031, ParameterType.armorRecover, 5, $"{Value}4</color>", $"{Value}2</color>", $"2{Highest}(FullStarProperty2)</color>")]
    public void ADescriptionShowsItsValues(int id, ParameterType type, int level, string stacked, string next, string highest)
    {
        CfgDataCollection.GetPlaneCommonAttrCfgData().ReducedDamage = 20;
        // Must be registered under the skill's id, since the description is looked up by that key.
        LanguageManager.I18N.AddKV($"PilotSkillDes_{id}", "{0}");
        var skill = new PilotSkillCfgItem { Id = id, Grade = 5, AddAttr = [new PilotCfgAttrAddItem { AttrType = type, AttrValue = 0.05f, AddValue = 0.01f }] };
        Assert.Equal(stacked, LocalizeUtils.GetPilotSkillDesc(skill, level, overlayCount: 2));
        Assert.Equal(next, LocalizeUtils.GetPilotSkillDescAndNext(skill, level));
        Assert.Equal(highest, LocalizeUtils.GetPilotSkillDescMax(skill, level));
    }

    [Fact]
    public void EverySkillIsDescribedWithAllItsValuesInEveryLanguage()
    {
        foreach (var language in LanguageManager.SupportedLanguages.Keys)
        {
            var texts = Loader.LanguageLoader($"{language}")!.Dict;
            foreach (var (id, skill) in CfgDataCollection.GetPilotSkillCfgData().DataDic)
            {
                Assert.Contains($"PilotSkillName_{id}", texts);
                // Collects the placeholder numbers of a text. Sorted, they must be 0 up to the
                // number of attributes less one, each used once; a translation may reorder them
                // but not omit or repeat any. The pattern reads single digits only.
                var places = Regex.Matches(texts[$"PilotSkillDes_{id}"], @"\{(\d)\}").Select(place => int.Parse(place.Groups[1].Value));
                Assert.Equal(Enumerable.Range(0, skill.AddAttr.Count), places.Order());
            }
        }
    }

    [Fact]
    public void NamesOfPlanesComeFromTheScripts()
    {
        var env = LunoEnvManager.Inst.Env;
        // The script table doesn't exist yet, and the call has to fail instead of returning a
        // made-up name.
        Assert.Throws<LuaException>(() => LocalizeUtils.GetPlaneName(101));
        // Using self.prefix proves that the table itself is passed as first argument. Without it,
        // self would be the id and indexing it would fail.
        env.Run("LocalizeUtils = { prefix = 'Plane ', GetPlaneName = function(self, id) return self.prefix .. id end }");
        Assert.Equal("Plane 101", LocalizeUtils.GetPlaneName(101));
    }
}
