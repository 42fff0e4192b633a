/*
 * Indexes coats by id and, in the same pass over the rows, notes for each pilot the id of the coat
 * whose type is the default one. Load empties both indexes first, so a reload keeps nothing of the
 * previous table. GetValidCoatId needs both: it looks up the coat to compare its Suit with the
 * pilot, and falls back to the noted default, or 0.
 */
namespace Zarn;

/// <summary>The clothes (coats) of pilots.</summary>
public class PilotCoatCfgData : TextCfgData
{
    readonly Dictionary<int, PilotCoatCfgItem> dataDic = [];
    readonly Dictionary<int, int> defaultCoatId = []; // by pilot

    [PublicApi] public Dictionary<int, PilotCoatCfgItem> DataDic => dataDic;

    public override string ConfigFileName => "pilotCoatCfgData";

    public override void Load(string? cfgDataContent)
    {
        dataDic.Clear();
        defaultCoatId.Clear();
        foreach (var (key, value) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            var id = CfgRead.Int(key);
            if (Lenient.Object(value) is not { } row) continue;

            var coat = new PilotCoatCfgItem { Suit = row.GetInt("Suit"), Type = DataUtil.TryGetInt(row, "Type") };
            // If a pilot has several coats of this type, the last row read wins.
            if (coat.Type == PilotCoatCfgItem.CoatTypeDefault) defaultCoatId[coat.Suit] = id;
            foreach (var (attribute, item) in AddAttrRows.Of(row))
                coat.AddAttr.Add(new() { AttrType = attribute, AttrValue = DataUtil.TryGetFloat(item, "AttrValue") });

            dataDic[id] = coat;
        }
    }

    public PilotCoatCfgItem? GetPilotCoatCfgItem(int id) => dataDic.GetValueOrDefault(id);

    /// <summary>The pilot's default coat; 0 if it has none.</summary>
    public int GetDefaultCoatId(int pilotId) => defaultCoatId.GetValueOrDefault(pilotId);

    /// <summary>The given coat if the pilot can wear it, otherwise the pilot's default one.</summary>
    [PublicApi]
    public int GetValidCoatId(int pilotId, int coatId) =>
        coatId != 0 && GetPilotCoatCfgItem(coatId)?.Suit == pilotId ? coatId : GetDefaultCoatId(pilotId);
}
