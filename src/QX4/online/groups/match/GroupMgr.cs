namespace Zarn;

/// <summary>
/// The player's match group: the party in which players gather on the realtime server before a room battle. The server owns the groups;
/// this manager sends the pages' wishes and mirrors what comes back.
/// </summary>
public partial class GroupMgr : MonoSingleton<GroupMgr>
{
    /// <summary>The player's seat in the last group, which they ask for when the group meets again.</summary>
    public int RejoinDisplayPosition { get; set; }

    /// <summary>Null when the player is in no group.</summary>
    public Group? CurrentGroup { get; private set; }

    public bool InGroup => CurrentGroup != null;

    /// <summary>Not built yet: the commands and pushes.</summary>
    protected override void Construct() { }

    protected override void Release() { }

    [ResetState]
    static void Reset() => (port, IsRejoinBattle) = (null, false);
}
