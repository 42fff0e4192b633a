/*
 * Reads the flight arguments of AI planes and answers lookups by state. Load fills dataMap, from
 * which all lookups are served, so until it has run every state counts as missing. A state without
 * a row yields a null item, and the neutral factor 1 for both probability scales.
 */
namespace Zarn;

/// <summary>How AI planes fly in each state.</summary>
public class AiPlaneStateArgCfgData : TextCfgData
{
    readonly Dictionary<AIPlaneStateType, AiPlaneStateArgCfgItem> dataMap = [];

    [PublicApi]
    public Dictionary<AIPlaneStateType, AiPlaneStateArgCfgItem> DataMap => dataMap;

    public override string ConfigFileName => "aiPlaneStateArg";

    public override void Load(string? cfgDataContent)
    {
        foreach (var (name, value) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            var state = CfgRead.Enum<AIPlaneStateType>(name);
            // Only the sign of speedStatus counts, shifted to start at 0: -5 gives 0, 0 gives 1
            // and 7 gives 2.
            var row = CfgRead.Object(value, name);
            dataMap[state] = new AiPlaneStateArgCfgItem
            {
                speedStatus = (AIPlaneSpeedStatus)(Math.Sign(CfgRead.Int(CfgRead.Member(row, "speedStatus"))) + 1),
                minDuration = row.GetFloat("minDu"),
                maxDuration = row.GetFloat("maxDu"),
                lvProb = DataUtil.ParseFloatList(row.Get("lvProb", ""), ','),
                enemyType = DataUtil.ParseFloatList(row.Get("enemyType", ""), ','),
                meleeMode = row.GetFloat("meleeMode"),
            };
        }
    }

    public AiPlaneStateArgCfgItem? GetAiPlaneStateArgCfgItem(AIPlaneStateType stateType) => dataMap.GetValueOrDefault(stateType);

    /// <summary>The factor on a state's probability for a kind of enemy; 1 if the table has none.</summary>
    public float GetEnemyUnitTypeProbScale(AIPlaneStateType stateType, UnitType enemyUnitType)
    {
        var scales = GetAiPlaneStateArgCfgItem(stateType)?.enemyType;
        var place = enemyUnitType == UnitType.Plane ? 0 : 1;
        // Without a row the count is null, the comparison is false and the factor is 1. A list
        // with a single entry likewise gives 1 for units other than planes.
        return place < scales?.Count ? scales[place] : 1;
    }

    /// <inheritdoc cref="GetEnemyUnitTypeProbScale"/>
    public float GetMeleeProbScale(AIPlaneStateType stateType) => GetAiPlaneStateArgCfgItem(stateType)?.meleeMode ?? 1;
}
