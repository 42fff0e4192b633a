/*
 * Loads manoeuvres, their weights for each pilot grade and three factors for each AI level, and
 * draws a manoeuvre at random. Load ignores the text it is given; three loaders read a file each
 * and first clear what they fill, so a reload replaces the old data. The lookups by position all
 * pass through GetParamFrom, which filters moveParamList and then draws by the weights in
 * stateWeightDic. The two are joined by AIMoveStateType, so a manoeuvre without a weight row
 * counts with weight 0.
 */
using System.Globalization;

namespace Zarn;

/// <summary>The manoeuvres of the legacy AI, combined from three files that it reads itself.</summary>
public class AIMoveStateParamCfgData : TextCfgData
{
    const string ParamFile = "aiMoveStateParam";
    const string WeightFile = "aiMoveStateWeight";
    const string EtcFile = "aiEtcParam";

    /// <summary>
    /// Maps a member's name in the file to the code that stores its text. A further member of
    /// AIMoveStateParam is read only once it has an entry here.
    /// </summary>
    static readonly Dictionary<string, Action<AIMoveStateParam, string>> readers = new()
    {
        ["minHeight"] = (row, text) => row.minHeight = ParseFloat(text, float.MinValue),
        ["maxHeight"] = (row, text) => row.maxHeight = ParseFloat(text, float.MaxValue),
        ["minDis"] = (row, text) => row.minDis = ParseFloat(text, float.MinValue),
        ["maxDis"] = (row, text) => row.maxDis = ParseFloat(text, float.MaxValue),
        ["area"] = (row, text) => row.area = Array.ConvertAll(text.Split(','), CfgRead.Int),
        ["speedScale"] = (row, text) => row.speedScale = ParseFloat(text, 1),
        ["disFlag"] = (row, text) => row.disFlag = CfgRead.Int(text),
        ["trend"] = (row, text) => row.trend = CfgRead.Int(text),
        ["rotFlag"] = (row, text) => row.rotFlag = CfgRead.Int(text),
        ["relFlag"] = (row, text) => row.relFlag = CfgRead.Int(text),
        ["rotAtFwd"] = (row, text) => row.rotAtFwd = text.ToVector3(),
        ["rotAtBak"] = (row, text) => row.rotAtBak = text.ToVector3(),
        ["sustain"] = (row, text) => row.sustains = Array.ConvertAll(text.Split(','), CfgRead.Float),
        ["symState"] = (row, text) => row.symStateType = CfgRead.TryName(text, out AIMoveStateType type) ? type : Lenient.Instead(text, "state", type),
        ["keepTrend"] = (row, text) => row.keepTrend = CfgRead.Int(text) == 1,
        ["dirFlag"] = (row, text) => row.dirFlag = CfgRead.Int(text),
    };

    readonly List<AIMoveStateParam> moveParamList = [];
    readonly Dictionary<AIMoveStateType, List<float>> stateWeightDic = new(new AIMoveStateTypeComparer()); // by grade, the first for grade 1
    readonly Dictionary<int, float> aiKeepSameDirProb = []; // these three by AI level
    readonly Dictionary<int, float> aiSustainScaleDic = [];
    readonly Dictionary<int, float> aiAdaptiveDiffDic = [];

    /// <summary>
    /// Empty because no single file feeds this table; FileNames lists the three that do.
    /// </summary>
    public override string ConfigFileName => "";

    internal override string[] FileNames => [ParamFile, WeightFile, EtcFile];

    public override bool IsRelativeToFile(string fileName) => FileNames.Contains(fileName);

    public override void Load(string? cfgDataContent) => LoadConfig();

    /// <summary>
    /// Each step fills its own collections, but an exception in one of the first two keeps the
    /// later ones from running. The third handles errors in its sections itself.
    /// </summary>
    public void LoadConfig()
    {
        LoadMoveStateParam();
        LoadMoveStateWeight();
        LoadAiEtcParam();
    }

    public void LoadMoveStateParam()
    {
        moveParamList.Clear();
        foreach (var (name, value) in CfgRead.Rows(Parse(ConfigDataHelper.ReadFileContent(ParamFile))))
        {
            var param = new AIMoveStateParam { msType = CfgRead.Enum<AIMoveStateType>(name) };
            var row = CfgRead.Object(value, name);
            // A member that is absent from the row keeps the value that AIMoveStateParam starts
            // with. One that is present but null makes Text throw.
            foreach (var (member, read) in readers)
                if (row.ContainsKey(member))
                    read(param, Text(row, member));

            moveParamList.Add(param);
        }
    }

    public void LoadMoveStateWeight()
    {
        stateWeightDic.Clear();
        var table = Parse(ConfigDataHelper.ReadFileContent(WeightFile));
        // A text such as "10_0_5" gives grade 1 the weight 10, grade 2 the weight 0 and grade 3
        // the weight 5. Grade 4 then has no entry and counts as 0.
        foreach (var name in table.Keys)
            stateWeightDic[CfgRead.Enum<AIMoveStateType>(name)] = [.. Text(table, name).Split('_').Select(CfgRead.Float)];
    }

    /// <summary>Reads a further file, either completely or not at all.</summary>
    public void LoadAiEtcParam()
    {
        // Cleared before parsing, so that without a usable table the getters return their
        // defaults: 0.5 for the probability, 1 for the scale and 0 for the difference.
        ClearLevels();
        if (TryParse(ConfigDataHelper.ReadFileContent(EtcFile)) is not { } table) return;
        try
        {
            ReadLevels(table, "keepDirProb", aiKeepSameDirProb);
            ReadLevels(table, "sustainScale", aiSustainScaleDic);
            ReadLevels(table, "adaptiveDiff", aiAdaptiveDiffDic);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            // The sections read before the error are already filled, so all three are emptied to
            // keep old defaults and new values from mixing.
            ClearLevels();
        }
    }

    /// <summary>Draws a manoeuvre that suits the position, by the weights for the pilot's grade.</summary>
    /// <param name="sqrtDis">The squared distance to the target.</param>
    public AIMoveStateParam? GetParam(int grade, float sqrtDis, int area, float height) =>
        GetParamFrom(null, null, grade, sqrtDis, area, height);

    /// <inheritdoc cref="GetParam(int, float, int, float)"/>
    [PublicApi]
    public AIMoveStateParam? GetParamWithin(List<AIMoveStateType>? fromList, int grade, float sqrtDis, int area, float height) =>
        GetParamFrom(fromList, null, grade, sqrtDis, area, height);

    /// <inheritdoc cref="GetParam(int, float, int, float)"/>
    public AIMoveStateParam? GetParamWithout(List<AIMoveStateType>? ignoreList, int grade, float sqrtDis, int area, float height) =>
        GetParamFrom(null, ignoreList, grade, sqrtDis, area, height);

    /// <inheritdoc cref="GetParam(int, float, int, float)"/>
    /// <param name="fromList">The manoeuvres to choose from; null for all.</param>
    public AIMoveStateParam? GetParamFrom(
        List<AIMoveStateType>? fromList, List<AIMoveStateType>? ignoreList, int grade, float sqrtDis, int area, float height)
    {
        // A null ignoreList bars nothing. All conditions must hold, so a type that is in both
        // lists is left out.
        var fitting = moveParamList.FindAll(row =>
            (fromList == null || fromList.Contains(row.msType)) && !IsContains(ignoreList, row.msType)
            && row.IsInValidHeight(height) && row.IsInValidDis(sqrtDis) && row.IsInValidArea(area));

        // The total weight of the rows not passed over yet. It must shrink with each rejected row,
        // because a new number is drawn every time. With weights 1, 3 and 4 the first row has a
        // chance of 1/8. After it 7 is left, so the second has 3/7 of the remaining 7/8, which is
        // 3/8. The third then has 4 of the remaining 4.
        var left = fitting.Sum(row => GetWeightValue(row.msType, grade));
        foreach (var row in fitting)
        {
            var weight = GetWeightValue(row.msType, grade);
            if (Rng.Range(0, left) < weight) return row;
            left -= weight;
        }

        // Reached, for example, when no row fits or when the fitting ones all weigh 0 for this
        // grade. The substitute ignores the position and both lists, and is null if the table
        // lacks that manoeuvre.
        Log.Error("选择状态失败");
        return GetParam(AIMoveStateType.far_rightHorizIn);
    }

    public AIMoveStateParam? GetParam(AIMoveStateType stateType) => moveParamList.Find(row => row.msType == stateType);

    public bool IsContains(List<AIMoveStateType>? list, AIMoveStateType value) => list?.Contains(value) == true;

    public List<float>? GetWeightList(AIMoveStateType moveStateType) => stateWeightDic.GetValueOrDefault(moveStateType);

    public float GetWeightValue(AIMoveStateType moveStateType, int grade) => GetWeightValue(GetWeightList(moveStateType), grade);

    /// <summary>The weight for a grade; 0 if it has none.</summary>
    public float GetWeightValue(List<float>? wightList, int grade) => grade > 0 && grade <= wightList?.Count ? wightList[grade - 1] : 0;

    public float GetAiKeepDirProb(int aiLevel) => aiKeepSameDirProb.GetValueOrDefault(aiLevel, 0.5f);

    public float GetAiSustainScale(int aiLevel) => aiSustainScaleDic.GetValueOrDefault(aiLevel, 1);

    public float GetAiAdaptiveDiff(int aiLevel) => aiAdaptiveDiffDic.GetValueOrDefault(aiLevel);

    /// <summary>Parses a number. "max" and "min" stand for no limit.</summary>
    public static float ParseFloat(string valueStr, float defaultVal)
    {
        if (float.TryParse(valueStr, CultureInfo.InvariantCulture, out var number)) return number;
        // The two words keep their meaning whatever the default is, and case does not matter:
        // "MAX" gives float.MaxValue for a lower limit too.
        return valueStr.ToLowerInvariant() switch { "max" => float.MaxValue, "min" => float.MinValue, _ => Lenient.InsteadOfNumber(valueStr, defaultVal) };
    }

    /// <summary>
    /// The indexer throws for a missing name, so callers pass only names that they have found in
    /// the row.
    /// </summary>
    static string Text(Dictionary<string, object?> row, string name) =>
        row[name] is { } value ? ValueText.Of(value) : throw new FormatException($"\"{name}\" is null.");

    /// <summary>
    /// Adds to the dictionary without clearing it, which LoadAiEtcParam has done beforehand.
    /// </summary>
    static void ReadLevels(Dictionary<string, object?> table, string name, Dictionary<int, float> levels)
    {
        var section = CfgRead.Section(table, name);
        foreach (var level in section.Keys) levels[CfgRead.Int(level)] = CfgRead.Float(Text(section, level));
    }

    void ClearLevels()
    {
        aiKeepSameDirProb.Clear();
        aiSustainScaleDic.Clear();
        aiAdaptiveDiffDic.Clear();
    }
}
