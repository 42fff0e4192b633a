namespace Zarn;

/// <summary>The player's match group, and the room that it was sent to.</summary>
public partial class GroupMgr
{
    const string LastRoomKey = "LastNexoRoom";

    /// <summary>Forgets the battle room, so that no rejoin is offered.</summary>
    public static void ClearLastNexoRoom()
    {
        Preferences.DeleteKey(LastRoomKey);
        Preferences.Save();
        Log.Info(nameof(ClearLastNexoRoom));
    }
}
