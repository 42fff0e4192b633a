/*
 * Keeps the pilots' table by id and answers questions about single pilots. Load fills the
 * dictionary that the lookups read. The bonus methods don't use it directly: they pass the
 * player's pilot, with GameContext.Context and a mode, to PilotUtils.
 */
namespace Zarn;

/// <summary>The pilots that can be recruited.</summary>
public class PilotCfgData : TextCfgData
{
    readonly Dictionary<int, PilotCfgItem> dataDic = [];

    /// <summary>
    /// This is the table itself, not a copy: changes by a caller show in the lookups, and Load
    /// empties it in place.
    /// </summary>
    [PublicApi]
    public Dictionary<int, PilotCfgItem> DataDic => dataDic;

    public override string ConfigFileName => "pilotCfgData";

    public override void Load(string? cfgDataContent)
    {
        dataDic.Clear();
        foreach (var (id, value) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            var row = CfgRead.Object(value, id);
            var pilot = new PilotCfgItem
            {
                Id = CfgRead.Int(id),
                Gender = DataUtil.TryGetInt(row, "Gender"),
                Quality = DataUtil.TryGetInt(row, "Quality"),
                DraftPiece = DataUtil.TryGetInt(row, "DraftPiece"),
                ExclusiveSkill = DataUtil.TryGetInt(row, "ExclusiveSkill"),
                RetireSkill = DataUtil.TryGetInt(row, "RetireSkill"),
                AddAttr = PilotCfgAttrAddItem.ReadAll(row),
            };
            // Add throws if two rows have the same id.
            dataDic.Add(pilot.Id, pilot);
        }
    }

    /// <summary>
    /// Returns null for an unknown id, which the quality and gender getters turn into 0.
    /// </summary>
    public PilotCfgItem? GetPilotCfgItem(int id) => dataDic.GetValueOrDefault(id);

    public bool IsValidPilotId(int id) => dataDic.ContainsKey(id);

    /// <summary>
    /// A result of 0 can also mean an unknown pilot; IsValidPilotId tells the cases apart.
    /// </summary>
    public int GetPilotQuality(int id) => GetPilotCfgItem(id)?.Quality ?? 0;

    public int GetPilotGender(int id) => GetPilotCfgItem(id)?.Gender ?? 0;

    /// <summary>The bonuses of a pilot and its coat on the plane's attributes.</summary>
    public Dictionary<ParameterType, float> GetPilotAddAttr(CallArgPilotMember pilotMember) =>
        GetPilotAddAttrWithMode(pilotMember, GetPilotAttrMode.Default);

    /// <inheritdoc cref="GetPilotAddAttr"/>
    public Dictionary<ParameterType, float> GetPilotAddAttrWithMode(CallArgPilotMember pilotMember, GetPilotAttrMode mode) =>
        PilotUtils.GetPilotAddAttr(pilotMember, GameContext.Context, mode);
}
