namespace OrrinEngine;

/// <summary>Streams the state of one object, unreliably, to the views with the same id on the other clients.</summary>
public sealed class RoomView : SceneBehaviour
{
    /// <summary>Number of view ids per member. A member's ids start at its actor number times this; the ids below belong to the master client.</summary>
    public const int IdsPerActor = 10000;

    /// <summary>The id that connects the views of all clients; 0 until it is registered.</summary>
    public int ViewId { get; private set; }

    public IRoomObservable? Observed { get; private set; }

    /// <summary>Starts streaming. It can be called again, and takes the id over from any other view. Views stay registered over a reconnect.</summary>
    public void Register(int viewId, IRoomObservable observed)
    {
        RoomClient.RemoveView(this);
        (ViewId, Observed) = (viewId, observed);
        RoomClient.AddView(this);
    }

    protected internal override void OnDestroyed() => RoomClient.RemoveView(this);
}
