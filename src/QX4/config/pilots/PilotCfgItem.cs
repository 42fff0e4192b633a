namespace Zarn;

/// <summary>A row of the pilot table.</summary>
public class PilotCfgItem
{
    public int Id;

    /// <summary>The pilot's gender, which selects the voice.</summary>
    public int Gender;
    public int Quality;
    public int DraftPiece;
    public int ExclusiveSkill;
    public int RetireSkill;
    public List<PilotCfgAttrAddItem> AddAttr = [];
}
