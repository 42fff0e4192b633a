using Zarn;

namespace Nexo;

/// <summary>Brings the room's events to those who handle them. It lives as long as the program, and so do the routines that it runs.</summary>
public sealed class NexoPlugin : MonoSingleton<NexoPlugin>
{
    /// <summary>The player is in a room.</summary>
    public static event Action? OnJoinedRoomEvent;

    public static event Action? OnLeftRoomEvent;

    public void EventCall(byte code, Dictionary<byte, object?> parameters, int senderId)
    {
        var payload = parameters.GetValueOrDefault(RoomClient.ContentKey);
        switch (code)
        {
            case PlaneEventCode.StartLoadBattlefield when payload is Dictionary<byte, object?> battle:
                StartRoutine(GameRoomMgr.Inst.StartLoadBattlefield(battle));
                break;
            case PlaneEventCode.UnitJoinBattlefield when payload is Dictionary<byte, object?>[]:
                GameRoomMgr.Inst.OnJoinedBattlefield();
                break;
        }
    }

    protected override void Construct()
    {
        WorldObject.Name = nameof(NexoPlugin);
        Engine.Keep(WorldObject);
        RoomClient.EventReceived += EventCall;
        RoomClient.JoinedRoom += OnJoinedRoom;
        RoomClient.LeftRoom += OnLeftRoom;
    }

    protected override void Release()
    {
        RoomClient.EventReceived -= EventCall;
        RoomClient.JoinedRoom -= OnJoinedRoom;
        RoomClient.LeftRoom -= OnLeftRoom;
    }

    static void OnJoinedRoom() => OnJoinedRoomEvent?.Invoke();

    static void OnLeftRoom() => OnLeftRoomEvent?.Invoke();

    [ResetState]
    static void Reset() => (OnJoinedRoomEvent, OnLeftRoomEvent) = (null, null);
}
