namespace OrrinEngine;

/// <summary>Something whose state a <see cref="RoomView"/> streams.</summary>
public interface IRoomObservable
{
    /// <summary>
    /// Called with a writing stream <see cref="RoomClient.SerializationRate"/> times a second on every client, and with a reading one
    /// for each state that arrives. Write nothing unless this client drives the object.
    /// </summary>
    void OnNexoSerializeView(RoomStream stream, RoomMessageInfo info);
}
