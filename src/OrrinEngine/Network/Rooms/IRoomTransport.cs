namespace OrrinEngine;

/// <summary>Carries a room's messages to a server and back. What arrives it hands to <see cref="RoomClient.Receive"/>.</summary>
public interface IRoomTransport
{
    void Send(byte code, object? content, bool isReliable);

    void Disconnect();
}
