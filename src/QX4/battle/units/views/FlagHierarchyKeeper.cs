namespace Zarn;

/// <summary>What one sees of a camp's flag.</summary>
public class FlagHierarchyKeeper : SceneBehaviour
{
    /// <summary>Where the flag's marker stands.</summary>
    [Stored] public Transform? FlagTop;

    public BattleFlag BattleFlag = new();
    public BattleFlagBase FlagBase = new();
}
