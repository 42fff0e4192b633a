namespace Nexo;

/// <summary>The one way by which the game tells the room anything.</summary>
public static class NexoClient
{
    /// <summary>Offline <see cref="NexoPluginServer"/> answers in place of a server.</summary>
    public static void RaiseEvent(byte code, object? content, bool sendReliable = true)
    {
        if (RoomClient.IsOffline)
            NexoPluginServer.Inst.RaiseEvent(code, content);
        else
            RoomClient.RaiseEvent(code, content, sendReliable);
    }
}
