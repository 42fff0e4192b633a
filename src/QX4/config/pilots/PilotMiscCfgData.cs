/*
 * Loads the rules of pilot development and answers lookups by grade, quality, experience and
 * authority. Load copies single numbers into properties and passes each section to Fill, which
 * replaces a dictionary and returns its highest key; this gives MaxGrade, MaxLevel and MaxAuth.
 * Two more structures are derived there: the grade limit of each quality and the sorted list of
 * level thresholds. Tables with two keys pack both into one number, so the getters must compose
 * keys just as the file does.
 */
namespace Zarn;

/// <summary>How pilots develop with experience, grade and authority.</summary>
public class PilotMiscCfgData : TextCfgData
{
    readonly Dictionary<int, float> gradeAttrAddDic = [];
    readonly Dictionary<int, int> qualityGradeLimit = [];
    readonly Dictionary<int, int> upgradeGradeNeedPilot = []; // by quality × 100 + grade
    readonly List<LevelExpItem> levelExp = []; // upwards
    readonly Dictionary<int, AuthConsumeItem> authConsume = [];
    /// <summary>
    /// Authority 3 and plane category 2 share the key 302, so the category has to stay below 100
    /// for keys to be distinct.
    /// </summary>
    readonly Dictionary<int, float> authEffect = []; // by authority × 100 + plane category

    public int InitProf { get; set; }

    public int Prof80Diamond { get; set; }

    public int Prof100Diamond { get; set; }

    public int ForgetSkillGold { get; set; }

    public int InitAmountLimit { get; set; }

    public int MaxAmountLimit { get; set; }

    public int ExpandAmount { get; set; }

    public int ExpandDiamond { get; set; }

    public int WinRewardProf { get; set; }

    public int MaxGrade { get; private set; }

    public int MaxLevel { get; private set; }

    public int MaxAuth { get; private set; }

    public override string ConfigFileName => "pilotMiscCfgData";

    public override void Load(string? cfgDataContent)
    {
        var table = Parse(cfgDataContent);
        InitProf = DataUtil.TryGetInt(table, "InitProf");
        Prof80Diamond = DataUtil.TryGetInt(table, "Prof80Diamond");
        Prof100Diamond = DataUtil.TryGetInt(table, "Prof100Diamond");
        ForgetSkillGold = DataUtil.TryGetInt(table, "ForgetSkillGold");
        InitAmountLimit = DataUtil.TryGetInt(table, "InitAmountLimit");
        MaxAmountLimit = DataUtil.TryGetInt(table, "MaxAmountLimit");
        ExpandAmount = DataUtil.TryGetInt(table, "ExpandAmount");
        ExpandDiamond = DataUtil.TryGetInt(table, "ExpandDiamond");
        WinRewardProf = DataUtil.TryGetInt(table, "WinRewardProf");

        MaxGrade = Fill(gradeAttrAddDic, table, "GradeAddAttr", CfgRead.Float);
        Fill(upgradeGradeNeedPilot, table, "GradeLimit", CfgRead.Int);
        // The limits come from the section filled just above, so this must run after it. They are
        // cleared first because the loop only ever raises a limit.
        qualityGradeLimit.Clear();
        foreach (var (key, pilots) in upgradeGradeNeedPilot)
        {
            // Undoes the packing: key 302 gives quality 3 and grade 2.
            var (quality, grade) = Math.DivRem(key, 100);
            // A grade that needs no pilots doesn't count as reachable. With 301:2, 302:4 and
            // 303:0, quality 3 gets the limit 2. Math.Max makes the result independent of the
            // order of the rows.
            if (pilots > 0) qualityGradeLimit[quality] = Math.Max(GetGradeLimit(quality), grade);
        }

        var levels = new Dictionary<int, int>();
        MaxLevel = Fill(levels, table, "LevelExp", CfgRead.Int);
        levelExp.Clear();
        // GetLevel and GetUpgradeNeedExp work with positions in this list, so it has to be sorted
        // by level; a dictionary promises no order.
        levelExp.AddRange(levels.OrderBy(level => level.Key).Select(level => new LevelExpItem(level.Key, level.Value)));

        MaxAuth = Fill(authConsume, table, "AuthConsume", ReadConsume);
        Fill(authEffect, table, "AuthEffect", CfgRead.Float);
    }

    /// <summary>The share by which a grade increases the pilot's own bonuses.</summary>
    public float GetGradeAttrAdd(int grade) => gradeAttrAddDic.GetValueOrDefault(grade);

    /// <summary>The highest grade for pilots of a quality.</summary>
    public int GetGradeLimit(int quality) => qualityGradeLimit.GetValueOrDefault(quality);

    [PublicApi]
    public int GetUpgradeGradeNeedPilotAmount(int quality, int grade) => upgradeGradeNeedPilot.GetValueOrDefault(quality * 100 + grade);

    public int GetLevel(int exp)
    {
        // Takes the last threshold that the experience has reached, which needs thresholds that
        // rise with the level. With level 1 at 0, level 2 at 100 and level 3 at 250, 120
        // experience gives level 2. Below the first threshold, or with an empty list, the level is
        // 1.
        var index = levelExp.FindLastIndex(item => item.exp <= exp);
        return index < 0 ? 1 : levelExp[index].level;
    }

    [PublicApi]
    public int GetLevelMinExp(int level) => levelExp.Find(item => item.level == level).exp;

    /// <summary>The experience from the beginning of a level to the next one; 0 for the last level.</summary>
    [PublicApi]
    public int GetUpgradeNeedExp(int level)
    {
        // With thresholds 0, 100 and 250, level 2 needs 250 - 100 = 150. A level that is not in
        // the list gives 0, like the last one.
        var index = levelExp.FindIndex(item => item.level == level);
        return index < 0 || index == levelExp.Count - 1 ? 0 : levelExp[index + 1].exp - levelExp[index].exp;
    }

    public AuthConsumeItem GetAuthConsume(int auth) => authConsume.GetValueOrDefault(auth);

    [PublicApi]
    public int GetAuthNeedLevel(int auth) => GetAuthConsume(auth).needLevel;

    [PublicApi]
    public int GetAuthConsumeAmount(int auth) => GetAuthConsume(auth).consumeAmount;

    /// <summary>The share of its own bonuses that a pilot gives to planes of a category; 0 if the table lacks its authority.</summary>
    public float GetAuthEffect(int auth, int planeCategory) => authEffect.GetValueOrDefault(auth * 100 + planeCategory);

    /// <summary>Replaces the entries by those of a section that must be there, and gives the highest key.</summary>
    static int Fill<T>(Dictionary<int, T> entries, Dictionary<string, object?> table, string section, Func<object?, T> read)
    {
        entries.Clear();
        foreach (var (key, value) in CfgRead.Rows(CfgRead.Section(table, section))) entries[CfgRead.Int(key)] = read(value);
        // The appended 0 keeps Max from throwing on an empty section, and makes 0 the lowest
        // result.
        return entries.Keys.Append(0).Max();
    }

    /// <summary>
    /// "10#500" gives the needed level 10 and the amount 500. Parts after the second are ignored;
    /// fewer than two throw and so end the load.
    /// </summary>
    static AuthConsumeItem ReadConsume(object? value) => ValueText.Of(value).Split('#') is [var level, var amount, ..]
        ? new AuthConsumeItem(CfgRead.Int(level), CfgRead.Int(amount))
        : throw new FormatException($"\"{value}\" is no level and amount like 10#500.");
}
