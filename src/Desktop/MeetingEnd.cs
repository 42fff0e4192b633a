using Nexo;
using OrrinEngine;
using RoomServer;

namespace QX4.Desktop;

/// <summary>Ends the meeting with others when the player closes the game.</summary>
sealed class MeetingEnd : SceneBehaviour
{
    /// <summary>The server in this game; null unless it hosts.</summary>
    public RoomHost? Server { get; set; }

    protected override void OnQuit()
    {
        if (Server != null) Server.Dispose(); // first, so that the friends hear of the host's end and not of his lost connection
        else if (GameRoomMgr.Exist && !GameRoomMgr.Inst.IsInBattle) RoomClient.LeaveRoom(); // a battle that has begun keeps the plane for him, as after a crash
    }
}
