namespace Zarn;

/// <summary>A pilot that can be recruited.</summary>
public class PilotCfgItem
{
    public int Id;

    /// <summary>Chooses the voice.</summary>
    public int Gender;
    public int Quality;
    public int DraftPiece;
    public int ExclusiveSkill;
    public int RetireSkill;
    public List<PilotCfgAttrAddItem> AddAttr = [];
}
