using Zarn;

namespace Nexo;

/// <summary>Can send the events of a frame together at its end, instead of at the room client's next send.</summary>
public class NexoClientHandler : MonoSingletonAC<NexoClientHandler>
{
    int _dispatchCount;

    public bool SendEventImmediately;

    /// <summary>An event was raised.</summary>
    public void Dispatch() => _dispatchCount++;

    protected override void Construct()
    {
        WorldObject.Name = nameof(NexoClientHandler);
        Engine.Keep(WorldObject);
    }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        if (!SendEventImmediately || _dispatchCount == 0) return;
        _dispatchCount = 0;
        RoomClient.SendOutgoingCommands();
    }
}
