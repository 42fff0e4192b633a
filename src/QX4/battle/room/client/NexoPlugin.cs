using RoomProtocol;
using Zarn;
using Zarn.GameFramework;

namespace Nexo;

/// <summary>
/// Stands between the room client and the game: it dispatches the room's events and re-broadcasts the client's callbacks.
/// It lives as long as the program, and so do the routines that it runs.
/// </summary>
public sealed partial class NexoPlugin : MonoSingleton<NexoPlugin>
{
    RoomClientState _clientState;
    RoomConnectionState _connectionState;

    [Stored] public RoomLogLevel NexoLogLevel;
    public RoomLogLevel DebugLevel;

    /// <summary>Logs every callback and every event but unit data and the time.</summary>
    public bool ShowLog;

    public static string MasterServerAddress => RoomClient.ServerAddress ?? "<not connected>";

    public void SetupLogLevel() => (RoomClient.LogLevel, RoomClient.DebugLevel) = (NexoLogLevel, DebugLevel);

    /// <summary>Sets what the client tells the room server about itself. Call it before connecting.</summary>
    /// <param name="ticket">The match's proof of the user id; null without a match.</param>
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

    /// <summary>Maps an address by the reverse-proxy table of the game server, if one is chosen.</summary>
    public string AddressRewriter(string address)
    {
        var result = ServerConfig.ServerUrls?.GetValueOrDefault(GameConfig.ServerId ?? "")?.GetReverseProxyUrl(address) ?? address;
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
        if (_clientState != RoomClient.State) RaiseState(_clientState = RoomClient.State);
        if (_connectionState == RoomClient.ConnectionState) return;
        _connectionState = RoomClient.ConnectionState;
        OnConnectionStateChangedEvent?.Invoke(_connectionState);
    }
}
