using System.Text.Json;
using RoomProtocol;
using RoomServer;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Servers;

/// <summary>A scripted room client. It speaks the wire protocol and keeps what a real client would know of the battle.</summary>
public sealed partial class Puppet : IDisposable
{
    readonly MessageWriter writer = new();
    readonly ManualServer? server;
    readonly int port;
    readonly string address = "";
    readonly string? ticket;
    RoomLink? link;
    DirectConnection? direct;

    /// <summary>Connects over UDP. Call <see cref="Pump"/> often; it reports itself loaded as soon as it is told to load.</summary>
    public Puppet(string userId, int port, string? ticket = null)
    {
        UserId = userId;
        this.port = port;
        this.ticket = ticket;
        Reconnect();
    }

    public Puppet(string userId, ManualServer server, string address = "here", string? ticket = null)
    {
        UserId = userId;
        this.server = server;
        this.address = address;
        this.ticket = ticket;
        Reconnect();
    }

    public string UserId { get; }

    public bool IsConnected => link?.IsConnected ?? direct != null;

    /// <summary>The server has refused or ended the connection.</summary>
    public bool HasFailed => link is { EndCause: not DisconnectCause.None };

    /// <summary>Of the last answer; null while one is awaited.</summary>
    public short? Error { get; private set; }

    /// <summary>Of its place in the room that it joined last.</summary>
    public string? RejoinKey { get; set; }

    /// <summary>The name of the room that it joined last.</summary>
    public string Room { get; private set; } = "";

    /// <summary>Others were fighting when it came: there, or elsewhere in the lobby.</summary>
    public bool OthersFight { get; private set; }

    public int ActorNumber { get; private set; }

    public int MasterActor { get; private set; }

    public bool IsMaster => ActorNumber != 0 && ActorNumber == MasterActor;

    /// <summary>Every event that it has heard, unless <see cref="KeepsEvents"/> is off.</summary>
    public List<(byte Code, int Sender, object? Content)> Events { get; } = [];

    public bool KeepsEvents { get; set; } = true;

    /// <summary>The merged unit data, by hash code.</summary>
    public SortedDictionary<int, Table> Units { get; } = [];

    public Dictionary<byte, int> Info { get; private set; } = [];

    public JsonElement? Result { get; private set; }

    /// <summary>How many states have arrived, by view id.</summary>
    public Dictionary<int, int> States { get; } = [];

    /// <summary>How much the server has told it, in all messages.</summary>
    public int HeardBytes { get; private set; }

    public int Ping => link?.Clock.Ping ?? 0;

    public IEnumerable<T> Heard<T>(byte code) => Events.Where(heard => heard.Code == code).Select(heard => (T)heard.Content!);

    /// <summary>The game is killed and started again: it has kept only the key to its place.</summary>
    /// <param name="userId">Its new user id, if the player has no account.</param>
    public Puppet Restart(string? userId = null)
    {
        Dispose();
        userId ??= UserId;
        return server == null ? new(userId, port, ticket) { RejoinKey = RejoinKey } : new(userId, server, address, ticket) { RejoinKey = RejoinKey };
    }

    /// <summary>Drops the connection, if there is one, and opens a new one.</summary>
    public void Reconnect()
    {
        Dispose();
        var authentication = new Dictionary<string, object?> { [Transport.UserIdKey] = UserId };
        if (ticket != null) authentication[Transport.TicketKey] = ticket;
        if (server == null) link = new RoomLink("127.0.0.1", port, authentication);
        else if (server.Switchboard.Admit(writer.Write(MessageKind.Operation, Transport.Version, 0, authentication), address, out _, out var hasTicket) == null)
            server.Switchboard.Open(direct = new DirectConnection(this) { HasTicket = hasTicket });
    }

    public void Dispose()
    {
        link?.Dispose();
        if (direct != null) server!.Switchboard.Close(direct);
        (link, direct) = (null, null);
    }

    /// <summary>What a frame does: keeps the clock and reads what has arrived.</summary>
    public void Pump()
    {
        if (link == null) return;
        link.Service();
        while (link.TryTake(out var bytes))
            using (bytes) Handle(new Message(bytes.Span));

        link.Flush();
    }

    /// <param name="actor">The player property "Actor".</param>
    public void JoinBattle(string room, string roomData, string? actor = null, int emptyRoomTtl = 20_000) => JoinBattle(room, "", roomData, actor, emptyRoomTtl);

    /// <summary>Chooses a battle as friends without accounts do, who meet in a lobby.</summary>
    public void Meet(string lobby, string roomData, string? actor = null, int emptyRoomTtl = 0) => JoinBattle(null, $"0:{lobby}", roomData, actor, emptyRoomTtl);

    void JoinBattle(string? room, string lobby, string roomData, string? actor, int emptyRoomTtl) => Ask(Operation.JoinOrCreate, new()
    {
        [Field.RoomName] = room,
        [Field.Lobby] = lobby,
        [Field.PlayerTtl] = -1,
        [Field.EmptyRoomTtl] = emptyRoomTtl,
        [Field.Plugins] = new[] { TestRooms.Plugin },
        [Field.RoomProperties] = new Dictionary<string, object?> { ["RoomData"] = roomData },
        [Field.PlayerProperties] = new Dictionary<string, object?> { ["Actor"] = actor },
    });

    public void Rejoin(string room) => Ask(Operation.Rejoin, new() { [Field.RoomName] = room });

    public void Ask(Operation operation, Table request)
    {
        Error = null;
        if (operation <= Operation.Rejoin) request[Field.RejoinKey] = RejoinKey;
        Send(writer.Write(MessageKind.Operation, (byte)operation, 0, request));
    }

    public void Raise(byte code, object? content) => Send(writer.Write(MessageKind.Event, code, 0, content));

    public void ReportLoaded() => Raise(Code.ChangeSceneState, true);

    /// <summary>Sends the same values for each of the views.</summary>
    public void SendState(ReadOnlySpan<byte> values, params ReadOnlySpan<int> viewIds)
    {
        writer.BeginState(0, (int)(link?.Clock.NowMs ?? 0), Ping);
        foreach (var viewId in viewIds) writer.AddView(viewId, values);
        Send(writer.Written, isReliable: false);
    }

    public void Send(ReadOnlySpan<byte> message, bool isReliable = true)
    {
        link?.Send(message, isReliable);
        if (direct != null) server!.Switchboard.Receive(direct, message);
    }

    void Handle(Message message)
    {
        HeardBytes += message.Bytes.Length;
        switch (message.Kind)
        {
            case MessageKind.Answer:
                Error = message.Number;
                if (message.ReadTable() is var answer && answer.ContainsKey(Field.Members))
                {
                    RejoinKey = answer.Required<string>(Field.RejoinKey);
                    Room = answer.Required<string>(Field.RoomName);
                    OthersFight = answer.Required<bool>(Field.OthersFight);
                    ActorNumber = answer.Required<int>(Field.ActorNumber);
                    MasterActor = answer.Required<int>(Field.Master);
                }

                break;
            case MessageKind.Notice:
                message.ReadTable();
                if (message.Code == (byte)Notice.MasterChanged) MasterActor = message.Number;
                break;
            case MessageKind.State:
                var states = new StateReader(message);
                while (states.Next(out var viewId, out _)) States[viewId] = States.GetValueOrDefault(viewId) + 1;
                break;
            case MessageKind.Event:
                OnEvent(message.Code, message.Number, message.ReadValue());
                break;
        }
    }

    void OnEvent(byte code, int sender, object? content)
    {
        if (KeepsEvents) Events.Add((code, sender, content));
        if (sender != 0) return;
        switch (code)
        {
            case Code.StartLoadBattlefield:
                Result = null;
                if (link != null) ReportLoaded();
                break;
            case Code.UnitJoinBattlefield or Code.UpdateBattleState or Code.RoundReset:
                foreach (var entry in (Table[])content!) Merge(entry, isNew: code == Code.UnitJoinBattlefield);
                break;
            case Code.UpdateBattlefieldInfo:
                Info = (Dictionary<byte, int>)content!;
                break;
            case Code.GameOver:
                Result = JsonSerializer.Deserialize<JsonElement>(((Table)content!).Required<string>(Key.GameOverContent));
                break;
        }
    }

    /// <summary>Stricter than a real client: an update for an unknown unit, or a stale one, throws.</summary>
    void Merge(Table entry, bool isNew)
    {
        var hashCode = entry.Required<int>(Key.HashCode);
        if (isNew) Units.TryAdd(hashCode, []);
        var unit = Units[hashCode];
        if (!isNew && entry.Required<int>(Key.Sequence) <= unit.Required<int>(Key.Sequence)) throw new InvalidOperationException("The sequence number did not rise.");
        foreach (var (key, value) in entry) unit[key] = value;
    }

    sealed class DirectConnection(Puppet puppet) : Connection(puppet.UserId, puppet.address)
    {
        protected override void Send(ReadOnlySpan<byte> message, bool isReliable)
        {
            try
            {
                puppet.Handle(new Message(message));
            }
            catch (InvalidDataException error)
            {
                throw new InvalidOperationException("The server sent a message that cannot be read.", error); // so that it counts as the server's fault
            }
        }

        protected override void Disconnect() => puppet.direct = null;
    }
}
