using System.Buffers.Binary;

namespace RoomServer;

/// <summary>The server without its sockets and thread: it admits clients, carries out their operations and passes their messages to their rooms.</summary>
/// <remarks>Not thread-safe. No message makes it throw: a bad one is counted in <see cref="Dropped"/>.</remarks>
public sealed class Switchboard(ServerSettings settings)
{
    const double IdleCheckMs = 1000;

    readonly ServerContext server = new(settings);
    readonly HashSet<Connection> connections = [];
    readonly OrderedDictionary<string, Room> rooms = [];
    double nextIdleCheckMs;

    /// <summary>The messages that were malformed or not allowed. Thread-safe.</summary>
    public DropLog Dropped => server.Dropped;

    /// <summary>Checks a connect request. When there are too many connections, the one that has been idle longest makes way.</summary>
    /// <param name="address">The client's IP address, without the port.</param>
    /// <returns>Null when the client may connect.</returns>
    public (DisconnectCause Cause, string Reason)? Admit(ReadOnlySpan<byte> request, string address, out string userId, out bool hasTicket)
    {
        (userId, hasTicket) = ("", false);
        try
        {
            var message = new Message(request);
            if (message.ReadValue() is not Properties values || values.GetValueOrDefault(Transport.UserIdKey) is not string { Length: > 0 and <= Limits.NameLength } id)
                throw new InvalidDataException("a connect request without a user id");

            (userId, hasTicket) = (id, settings.Authenticate != null && values.ContainsKey(Transport.TicketKey));
            if (settings.Authenticate?.Invoke(values) is { } reason) return (DisconnectCause.AuthenticationFailed, reason);
            var free = settings.MaxConnections - connections.Count(other => other.Member != null);
            var hasPlace = MakeWay(connections.Where(other => other.Address == address), Math.Min(Limits.ConnectionsPerAddress, free)) && MakeWay(connections, settings.MaxConnections);
            return hasPlace ? null : (DisconnectCause.ServerFull, "The server is full.");
        }
        catch (Exception error)
        {
            Report(error);
            return (DisconnectCause.AuthenticationFailed, "The connect request is malformed.");
        }
    }

    public void Open(Connection connection)
    {
        connection.LastAskedMs = server.RealMs;
        connections.Add(connection);
    }

    /// <summary>Handles the end of a connection. Its member becomes inactive.</summary>
    public void Close(Connection connection)
    {
        try
        {
            if (connections.Remove(connection) && connection.Member is { } member) member.Room.Leave(member, becomesInactive: true);
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    public void Receive(Connection from, ReadOnlySpan<byte> bytes)
    {
        if (!connections.Contains(from)) return;
        try
        {
            Route(from, new Message(bytes));
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    /// <summary>Advances all rooms; call it many times a second.</summary>
    public void Tick()
    {
        for (var i = rooms.Count - 1; i >= 0; i--)
        {
            var room = rooms.GetAt(i).Value;
            try
            {
                if (room.IsAbandoned) rooms.RemoveAt(i);
                else room.Tick();
            }
            catch (Exception error)
            {
                Report(error);
            }
        }

        if (server.RealMs < nextIdleCheckMs) return;
        nextIdleCheckMs = server.RealMs + IdleCheckMs;
        foreach (var connection in connections.Where(connection => connection.Member == null && server.RealMs - connection.LastAskedMs > Limits.IdleMs).ToArray()) End(connection);
    }

    /// <returns>False if the limit is reached and all clients are in rooms.</returns>
    bool MakeWay(IEnumerable<Connection> among, int limit)
    {
        if (among.Count() < limit) return true;
        if (among.Where(other => other.Member == null).MinBy(other => other.LastAskedMs) is not { } idle) return false;
        End(idle);
        return true;
    }

    void End(Connection connection)
    {
        Close(connection);
        connection.Disconnect();
    }

    void Report(Exception error)
    {
        if (error is InvalidDataException) Dropped.Add(error.Message);
        else Dropped.Add($"server fault: {error.GetType().Name}", error);
    }

    void Route(Connection from, Message message)
    {
        var member = from.Member;
        member?.Room.OnHeard(member);
        switch (message.Kind)
        {
            case MessageKind.Clock when message.Body.Length == 16:
                from.OnPing(message.Number);
                from.Send(server.Writer.WriteClock(0, BinaryPrimitives.ReadDoubleLittleEndian(message.Body), server.RealMs), isReliable: false);
                break;
            case MessageKind.Operation:
                Operate(from, (Operation)message.Code, message);
                break;
            case MessageKind.Event:
                member?.Room.OnEvent(member, message);
                break;
            case MessageKind.State:
                member?.Room.OnState(member, message);
                break;
            default:
                throw new InvalidDataException("an unknown kind of message");
        }
    }

    void Operate(Connection from, Operation operation, Message message)
    {
        from.LastAskedMs = server.RealMs;
        try
        {
            Operate(from, operation, message.ReadTable());
        }
        catch (RefusedException refusal)
        {
            Answer(from, operation, refusal.Error, new() { [Field.Message] = refusal.Message });
        }
        catch (InvalidDataException error)
        {
            Answer(from, operation, RoomError.InvalidOperation, new() { [Field.Message] = error.Message });
            throw;
        }
    }

    void Operate(Connection from, Operation operation, Table request)
    {
        switch (operation, from.Member)
        {
            case (Operation.Close, _):
                End(from);
                break;
            case ( <= Operation.Rejoin, null):
                Join(from, operation, request);
                break;
            case (Operation.JoinLobby, null):
                Answer(from, operation, 0, new() { [Field.Rooms] = Listed(request).Select(room => room.Name).ToArray() });
                break;
            case (Operation.Leave, { } member):
                member.Room.Leave(member, request.Optional(Field.IsInactive, false));
                Answer(from, operation, 0, []);
                break;
            case (Operation.SetRoomProperties, { Room.IsBattle: false } member):
                member.Room.SetProperties(request.Required<Properties>(Field.RoomProperties));
                break;
            case (Operation.SetPlayerProperties, { Room.IsBattle: false } member):
                member.Room.SetProperties(member, request.Required<Properties>(Field.PlayerProperties));
                break;
            case (Operation.SetMaster, { } member):
                member.Room.HandOver(member, request.Required<int>(Field.ActorNumber));
                break;
            default:
                throw new InvalidDataException("an operation that is unknown or not allowed now");
        }
    }

    void Join(Connection from, Operation operation, Table request)
    {
        var isNamed = request.Optional<string?>(Field.RoomName, null) != null;
        var found = operation switch
        {
            Operation.JoinRandom => FindRandom(from, request),
            Operation.JoinOrCreate when !isNamed => FindCompany(from, request),
            _ => FindByName(operation, request),
        };
        var othersFight = found == null ? !isNamed && Listed(request).Any(other => other.KeepsPlayers) : found is { IsFighting: true, IsEmpty: false };
        var room = found ?? Found(from, request);
        if (room.PropertyBytes > Limits.LargeRoomBytes && connections.Where(other => other.Address == from.Address).Sum(other => (long)other.HeldBytes) > Limits.BusyAddressBytes)
            throw new RefusedException(RoomError.ServerFull, "Too much is on its way to this address.");

        var properties = request.Optional<Properties>(Field.PlayerProperties, []);
        var key = request.Optional(Field.RejoinKey, "");
        var member = room.Admit(from, properties, key, rejoinOnly: operation == Operation.Rejoin, out var isBack);
        rooms[room.Name] = room;
        Answer(from, operation, 0, room.Describe(member, wasCreated: found == null, othersFight));
        foreach (var listed in isNamed ? [] : Listed(request)) listed.OnPlaced(member, key);
        room.Announce(member, properties, isBack);
    }

    /// <summary>Creates a room. When there are too many, an empty one makes way.</summary>
    Room Found(Connection founder, Table request)
    {
        var room = new Room(server, request.Optional(Field.RoomName, Guid.NewGuid().ToString()), founder, request);
        var neighbours = rooms.Values.Where(other => other.FounderAddress == founder.Address);
        var free = Limits.Rooms - rooms.Values.Count(other => !other.IsEmpty);
        var hasPlace = MakeWay(neighbours.Where(other => other.IsEmpty && other.FounderId == founder.UserId), Limits.EmptyRoomsPerUser)
                       && MakeWay(neighbours, Math.Min(Limits.RoomsPerAddress, free))
                       && MakeWay(rooms.Values, Limits.Rooms);
        return hasPlace ? room : throw new RefusedException(RoomError.ServerFull, "The server has too many rooms.");
    }

    /// <summary>Closes the oldest empty rooms of the address that has most of them, because a battle may wait for its players in any other.</summary>
    /// <returns>False if the limit is reached and no room is empty.</returns>
    bool MakeWay(IEnumerable<Room> among, int limit)
    {
        while (among.Sum(other => other.Size) >= limit)
        {
            var empty = among.Where(other => other.IsEmpty).GroupBy(other => other.FounderAddress).MaxBy(neighbours => neighbours.Sum(other => other.Size));
            if (empty == null) return false;
            rooms.Remove(empty.First().Name);
        }

        return true;
    }

    /// <returns>Null when the room is to be created.</returns>
    Room? FindByName(Operation operation, Table request)
    {
        var name = request.Optional<string?>(Field.RoomName, null);
        if (name is { Length: 0 or > Limits.NameLength }) throw new InvalidDataException("a room name that is empty or too long");
        var room = name != null && rooms.GetValueOrDefault(name) is { IsAbandoned: false } known ? known : null;
        return (operation, room) switch
        {
            (Operation.Create or Operation.JoinOrCreate, { IsSpent: true }) => null,
            (Operation.Create, not null) => throw new RefusedException(RoomError.RoomExists, "A room of that name exists."),
            (Operation.Join or Operation.Rejoin, null) => throw new RefusedException(RoomError.NoSuchRoom, "There is no such room."),
            _ => room,
        };
    }

    Room FindRandom(Connection from, Table request)
    {
        var (key, filter) = (request.Optional(Field.RejoinKey, ""), new LobbyFilter(request.Optional(Field.Filter, "")));
        return Listed(request).FirstOrDefault(room => room.HasPlaceFor(from, key) && filter.Matches(room.LobbyProperty))
               ?? throw new RefusedException(RoomError.NoMatch, "No room matches.");
    }

    /// <summary>
    /// Finds the player's own place in a battle of a lobby. Else he joins the one that gathers, or takes the seat of an AI pilot in one that is being fought.
    /// If there is none, and his game was killed a moment ago, he goes on with his battle although nobody else is there, unless somebody has given it up since
    /// or he wants another kind.
    /// </summary>
    /// <returns>Null if he has to begin a new one.</returns>
    Room? FindCompany(Connection from, Table request)
    {
        var key = request.Optional(Field.RejoinKey, "");
        var wantedMode = new Lazy<int?>(() => Battle.ReadMode(request.Optional<Properties>(Field.RoomProperties, []))); // seldom needed, and never read twice: it may be long
        var rooms = Listed(request).Where(room => !room.IsEmpty).ToArray();
        return Array.Find(rooms, room => room.KeepsPlaceFor(from, key, wantedMode))
               ?? Array.Find(rooms, room => !room.IsFighting && room.Suits(from, key, wantedMode))
               ?? Array.Find(rooms, room => room.Suits(from, key, wantedMode))
               ?? Listed(request).FirstOrDefault(room => room.HasJustLost(from, key, wantedMode) && room.KeepsPlaceFor(from, key, wantedMode));
    }

    IEnumerable<Room> Listed(Table request)
    {
        var lobby = request.Optional(Field.Lobby, "");
        return rooms.Values.Where(room => room.IsListedIn(lobby));
    }

    void Answer(Connection to, Operation operation, short error, Table answer) =>
        to.Send(server.Writer.Write(MessageKind.Answer, (byte)operation, error, answer), isReliable: true);
}
