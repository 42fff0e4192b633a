using RoomProtocol;
using Zarn;
using Zarn.GameFramework;

namespace Nexo;

/// <summary>
/// Connects the room client to the game: it dispatches the room's events and broadcasts the client's callbacks. It exists until the program ends, and
/// so do its routines.
/// </summary>
public sealed partial class NexoPlugin : MonoSingleton<NexoPlugin>
{
    RoomClientState clientState;
    RoomConnectionState connectionState;

    [Stored] public RoomLogLevel NexoLogLevel;
    public RoomLogLevel DebugLevel;

    /// <summary>Logs all callbacks and events except unit data and time.</summary>
    public bool ShowLog;

    [PublicApi]
    public static string MasterServerAddress => RoomClient.ServerAddress ?? "<not connected>";

    public void SetupLogLevel() => (RoomClient.LogLevel, RoomClient.DebugLevel) = (NexoLogLevel, DebugLevel);

    /// <summary>Sets the identity that the client sends to the room server. Call it before connecting.</summary>
    /// <param name="ticket">The match's proof of the user id. Null if there was no match.</param>
    public void SetAuth(string? ticket = null)
    {
        RoomClient.AuthValues = new AuthenticationValues(Identifys.UserId)
        {
            Parameters =
            {
                ["UserId"] = Identifys.UserId,
                ["Version"] = GameConfig.Version,
                ["Platform"] = GameConfig.Platform.ToString(),
                ["ChannelId"] = GameConfig.ChannelId,
                ["Region"] = GameConfig.Region.ToString(),
            },
        };
        if (ticket != null) RoomClient.AuthValues.Parameters[Transport.TicketKey] = ticket;
    }

    /// <summary>Replaces an address by the reverse-proxy table of the selected game server.</summary>
    public string AddressRewriter(string address)
    {
        var result = ServerConfig.Selected?.GetReverseProxyUrl(address) ?? address;
        Log.Info($"Nexo AddressRewriter {address}->{result} MasterServer");
        return result;
    }

    protected override void Construct()
    {
        WorldObject.Name = nameof(NexoPlugin);
        Engine.Keep(WorldObject);
        RoomClient.AutoJoinLobby = false;
        (DebugLevel, ShowLog) = (RoomLogLevel.Off, false);
        SetupLogLevel();
        CustomTypes.Register();
        Subscribe();
        RoomClient.AddressRewriter = AddressRewriter;
    }

    protected override void Release() => Unsubscribe();

    protected override void OnLateUpdate()
    {
        if (clientState != RoomClient.State) RaiseState(RoomClient.State);
        if (connectionState == RoomClient.ConnectionState) return;
        connectionState = RoomClient.ConnectionState;
        OnConnectionStateChangedEvent?.Invoke(connectionState);
    }
}
