/*
 * Keeps a sentence that explains why the player couldn't enter a room. From construction to
 * Dispose it listens to three static events of NexoPlugin, and a cause it knows replaces Text
 * while others leave it, so the last known cause wins.
 */
using RoomProtocol;
using Zarn;

namespace Nexo;

/// <summary>Watches how the player enters a battle with others, and says what to do if that fails.</summary>
sealed class RoomTrouble : IDisposable
{
    public RoomTrouble()
    {
        NexoPlugin.OnFailedToConnectToNexoEvent += OnDisconnected;
        NexoPlugin.OnConnectionFailEvent += OnDisconnected;
        NexoPlugin.OnNexoJoinRoomFailedEvent += OnRefused;
    }

    /// <summary>A sentence for the player, in his language.</summary>
    public string Text { get; private set; } = LanguageManager.GetValue("RoomNotEntered");

    /// <summary>
    /// Must be called by the owner, because the static events would otherwise keep this object
    /// alive and updating.
    /// </summary>
    public void Dispose()
    {
        NexoPlugin.OnFailedToConnectToNexoEvent -= OnDisconnected;
        NexoPlugin.OnConnectionFailEvent -= OnDisconnected;
        NexoPlugin.OnNexoJoinRoomFailedEvent -= OnRefused;
    }

    /// <summary>
    /// The condition covers both Timeout and Unreachable. The address is split into separate
    /// arguments for the sentence: "host:5055" gives "host" and "5055".
    /// </summary>
    void OnDisconnected(DisconnectCause cause) => Text = cause switch
    {
        DisconnectCause.WrongVersion => LanguageManager.GetValue("HostOtherVersion"),
        DisconnectCause.ServerFull => LanguageManager.GetValue("RoomFull"),
        DisconnectCause.ClosedByServer => LanguageManager.GetValue("HostHasLeft"),
        DisconnectCause.Timeout or DisconnectCause.Unreachable when NexoHelper.MeetingRoom != null => LanguageManager.GetValue("HostNotReached", [.. RoomClient.ServerAddress!.Split(':')]),
        _ => Text,
    };

    /// <summary>
    /// The first element is a boxed code, which matches only if its type equals that of the
    /// constants.
    /// </summary>
    void OnRefused(object[] codeAndMessage) => Text = codeAndMessage[0] switch
    {
        RoomError.RoomFull or RoomError.ServerFull => LanguageManager.GetValue("RoomFull"),
        _ => Text,
    };
}
