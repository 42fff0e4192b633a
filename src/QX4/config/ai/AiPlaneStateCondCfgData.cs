/*
 * Reads the rules for entering AI states into a list that keeps the order of the rows. Load turns
 * each row into an item and uses ConvertAreaData for its two sector texts: "0" becomes null, "1,2"
 * becomes a list of 1 and 2. Callers read the result through DataList.
 */
namespace Zarn;

/// <summary>The conditions for entering each AI state, in file order.</summary>
public class AiPlaneStateCondCfgData : TextCfgData
{
    readonly List<AiPlaneStateCondCfgItem> dataList = [];

    public List<AiPlaneStateCondCfgItem> DataList => dataList;

    public override string ConfigFileName => "aiPlaneStateCond";

    public override void Load(string? cfgDataContent)
    {
        foreach (var (name, value) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            var row = CfgRead.Object(value, name);
            // Rows are appended as they come; nothing here merges rows of the same state.
            dataList.Add(new AiPlaneStateCondCfgItem
            {
                stateType = CfgRead.Enum<AIPlaneStateType>(name),
                target = CfgRead.Int(CfgRead.Member(row, "target")),
                areaA2T = ConvertAreaData(ValueText.Of(CfgRead.Member(row, "areaA2T"))),
                areaT2A = ConvertAreaData(ValueText.Of(CfgRead.Member(row, "areaT2A"))),
                minDis = CfgRead.Int(CfgRead.Member(row, "minDis")),
                maxDis = CfgRead.Int(CfgRead.Member(row, "maxDis")),
            });
        }
    }

    /// <summary>Parses a list of sectors; null for "0", which means any.</summary>
    public List<int>? ConvertAreaData(string areaStr) => areaStr == "0" ? null : DataUtil.ParseIntList(areaStr, ',');
}
