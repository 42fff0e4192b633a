namespace OrrinEngine;

/// <summary>Something whose state a <see cref="RoomView"/> streams.</summary>
public interface IRoomObservable
{
    /// <summary>
    /// Writes or reads the object's state. Every client is called with a writing stream <see cref="RoomClient.SerializationRate"/> times a second,
    /// and with a reading one for each state that arrives. Write nothing unless this client controls the object.
    /// </summary>
    void OnNexoSerializeView(RoomStream stream, RoomMessageInfo info);
}
