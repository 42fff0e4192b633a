using Zarn;

namespace Nexo;

/// <summary>Optionally sends all events of a frame together at its end, instead of waiting for the room client's next transmission.</summary>
public class NexoClientHandler : MonoSingletonAC<NexoClientHandler>
{
    int dispatchCount;

    public bool SendEventImmediately;

    /// <summary>Counts an event that was raised in this frame.</summary>
    public void Dispatch() => dispatchCount++;

    protected override void Construct()
    {
        WorldObject.Name = nameof(NexoClientHandler);
        Engine.Keep(WorldObject);
    }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        if (!SendEventImmediately || dispatchCount == 0) return;
        dispatchCount = 0;
        RoomClient.SendOutgoingCommands();
    }
}
