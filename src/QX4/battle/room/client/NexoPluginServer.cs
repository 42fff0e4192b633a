using System.Collections;
using Zarn;

namespace Nexo;

/// <summary>Simulates the server in offline battles: it starts the battle and reports that there are no units.</summary>
public sealed class NexoPluginServer : MonoSingleton<NexoPluginServer>
{
    const float SecondsToBattle = 0.5f;

    internal const string OfflineData = "OfflineData";

    /// <summary>Only used by scripts.</summary>
    public int RoomActorNr;

    public static void StartLoadBattlefield()
    {
        var battle = RoomClient.Room?.Properties.GetValueOrDefault(OfflineData) as Dictionary<byte, object?>;
        BroadcastEventToAll(PlaneEventCode.StartLoadBattlefield, new() { [RoomClient.ContentKey] = battle });
    }

    /// <returns>False when nobody heard it, as always while there is a server.</returns>
    public static bool BroadcastEventToAll(byte code, Dictionary<byte, object?> data) => RoomClient.IsOffline && RoomClient.CallEvent(code, data, sender: 0);

    public void RaiseEvent(byte code, object? content)
    {
        switch (code)
        {
            case PlaneEventCode.SendCommand:
                BroadcastEventToAll(code, new() { [RoomClient.ContentKey] = content });
                break;
            case PlaneEventCode.ChangeSceneState:
                BroadcastEventToAll(PlaneEventCode.UnitJoinBattlefield, new() { [RoomClient.ContentKey] = Array.Empty<Dictionary<byte, object?>>() });
                break;
        }
    }

    public void JoinedRoomEvent()
    {
        if (RoomClient.IsOffline) StartRoutine(LoadBattle());
    }

    protected override void Construct() => NexoPlugin.OnJoinedRoomEvent += JoinedRoomEvent;

    protected override void Release() => NexoPlugin.OnJoinedRoomEvent -= JoinedRoomEvent;

    static IEnumerator LoadBattle()
    {
        var room = RoomClient.Room;
        yield return Yielders.GetWaitForSecondsRealtime(SecondsToBattle);
        if (RoomClient.Room == room) StartLoadBattlefield(); // the player may have left or chosen another battle meanwhile
    }
}
