using RoomProtocol;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace OrrinEngine;

// Lobbies, joining and leaving, members and properties.
public static partial class RoomClient
{
    const string OfflineRoomName = "offline room";

    /// <summary>A preference: the key to the last room, so that a game that was killed can go back there, then its server and name.</summary>
    const string LastKeyPreference = "LastRoomKey";

    const int MaxKeyLength = 512;

    static readonly Dictionary<string, object?> playerProperties = [];
    static string? lastRoomName;
    static string? lastKey; // what the preference holds; null before it was read
    static bool rejoinsWhenConnected;

    public static event Action? JoinedLobby;
    public static event Action? LeftLobby;
    public static event Action? RoomListUpdated;

    /// <summary>Raised when this client has created a room, before <see cref="JoinedRoom"/>.</summary>
    public static event Action? CreatedRoom;

    public static event Action? JoinedRoom;

    /// <summary>Raised when this client has left the room, also through a lost connection.</summary>
    public static event Action? LeftRoom;

    // With a RoomError and the server's text. The state is ConnectedToMaster again.
    public static event Action<short, string>? CreateRoomFailed;
    public static event Action<short, string>? JoinRoomFailed;
    public static event Action<short, string>? RandomJoinFailed;

    /// <summary>Raised when another member has joined or rejoined.</summary>
    public static event Action<RoomPlayer>? PlayerJoined;

    /// <summary>Raised when another member has left. If it <see cref="RoomPlayer.IsInactive"/>, it may come back.</summary>
    public static event Action<RoomPlayer>? PlayerLeft;

    public static event Action<RoomPlayer>? MasterClientSwitched;

    // With the changed entries.
    public static event Action<Dictionary<string, object?>>? RoomPropertiesChanged;
    public static event Action<RoomPlayer, Dictionary<string, object?>>? PlayerPropertiesChanged;

    /// <summary>Joins the default lobby after connecting, instead of reporting <see cref="ConnectedToMaster"/>.</summary>
    public static bool AutoJoinLobby { get; set; }

    public static bool IsInLobby { get; private set; }

    /// <summary>The names of the lobby's visible rooms when it was joined.</summary>
    public static IReadOnlyList<string> RoomList { get; private set; } = [];

    public static Room? Room { get; private set; }

    public static bool IsInRoom => State == RoomClientState.Joined;

    /// <summary>The local member of the room; null outside a room.</summary>
    public static RoomPlayer? LocalPlayer { get; private set; }

    public static bool IsMasterClient => Room != null && Room.MasterClient == LocalPlayer;

    public static bool JoinLobby(TypedLobby? lobby = null) =>
        State == RoomClientState.ConnectedToMaster && Ask(Operation.JoinLobby, new() { [Field.Lobby] = NameOf(lobby) });

    public static void LeaveLobby()
    {
        if (!IsInLobby) return;
        (IsInLobby, RoomList) = (false, []);
        Tell(LeftLobby);
    }

    /// <param name="name">Null lets the server choose a GUID.</param>
    public static bool CreateRoom(string? name, RoomOptions? options, TypedLobby? lobby = null) =>
        IsOffline ? CreateOfflineRoom(name, options) : AskToJoin(Operation.Create, Describe(name, options, lobby));

    /// <summary>Joins a room by name. A user who is an inactive member of it becomes that member again.</summary>
    public static bool JoinRoom(string name) => AskToJoin(Operation.Join, new() { [Field.RoomName] = name });

    /// <param name="rejoinOnly">True only returns to a place that the user still has. False also joins as a new member.</param>
    public static bool RejoinRoom(string name, bool rejoinOnly = true) =>
        rejoinOnly ? AskToJoin(Operation.Rejoin, new() { [Field.RoomName] = name }) : JoinRoom(name);

    /// <param name="name">Null enters the lobby's battle: the one that gathers, or one that is being fought and has a place. If there is none, it creates a room.</param>
    public static bool JoinOrCreateRoom(string? name, RoomOptions? options, TypedLobby? lobby = null) =>
        IsOffline ? CreateOfflineRoom(name, options) : AskToJoin(Operation.JoinOrCreate, Describe(name, options, lobby));

    /// <summary>Joins the oldest visible room of the lobby that has a free place and passes the filter.</summary>
    public static bool JoinRandomRoom(TypedLobby? lobby = null, string? filter = null) =>
        AskToJoin(Operation.JoinRandom, new() { [Field.Lobby] = NameOf(lobby), [Field.Filter] = filter });

    /// <summary>Leaves the room, or the one that is being joined: the server may have given the client a place there already.</summary>
    /// <param name="becomeInactive">Keeps the place for a rejoin, if the room's <see cref="RoomOptions.PlayerTtl"/> allows it.</param>
    public static bool LeaveRoom(bool becomeInactive = false)
    {
        if (!IsInRoom && State != RoomClientState.Joining) return false;
        if (IsOffline)
        {
            OnLeft();
            return true;
        }

        IsQueueRunning = true; // the answer is behind the waiting events, which are skipped
        Enter(RoomClientState.Leaving);
        return Ask(Operation.Leave, new() { [Field.IsInactive] = becomeInactive });
    }

    /// <summary>Hands the master client's role to another member. Only the current master client can do this; the server ignores others.</summary>
    public static bool SetMasterClient(RoomPlayer player) => IsInRoom && Ask(Operation.SetMaster, new() { [Field.ActorNumber] = player.ActorNumber });

    /// <summary>Changes room properties; a null value removes an entry. Online, the change takes effect when the server has confirmed it.</summary>
    public static bool SetRoomProperties(Dictionary<string, object?> changes)
    {
        if (IsInRoom && !Ask(Operation.SetRoomProperties, new() { [Field.RoomProperties] = changes })) ChangeRoomProperties(changes);
        return IsInRoom;
    }

    /// <summary>Changes the local player's properties. It works in any state: they are sent with every join.</summary>
    public static void SetPlayerProperties(Dictionary<string, object?> changes)
    {
        Merge(changes, playerProperties);
        if (IsInRoom && !Ask(Operation.SetPlayerProperties, new() { [Field.PlayerProperties] = changes })) ChangePlayerProperties(LocalPlayer!, changes);
    }

    static string NameOf(TypedLobby? lobby) => $"{(int)(lobby?.Type ?? LobbyType.Default)}:{lobby?.Name}";

    static Table Describe(string? name, RoomOptions? options, TypedLobby? lobby)
    {
        options ??= new RoomOptions();
        return new()
        {
            [Field.RoomName] = name,
            [Field.Lobby] = NameOf(lobby),
            [Field.MaxPlayers] = options.MaxPlayers,
            [Field.IsVisible] = options.IsVisible,
            [Field.PlayerTtl] = options.PlayerTtl,
            [Field.EmptyRoomTtl] = options.EmptyRoomTtl,
            [Field.Plugins] = options.Plugins,
            [Field.RoomProperties] = options.Properties,
            [Field.LobbyProperties] = options.LobbyProperties,
        };
    }

    static bool CreateOfflineRoom(string? name, RoomOptions? options)
    {
        if (Room != null) return false;
        var player = new RoomPlayer(1, UserId, new(playerProperties));
        OnJoined(new Room(name ?? OfflineRoomName, options?.Properties ?? [], [player], player) { WasCreated = true }, player);
        return true;
    }

    static bool AskToJoin(Operation operation, Table request)
    {
        request[Field.PlayerProperties] = playerProperties;
        request[Field.RejoinKey] = KeyTo(ServerAddress, request.GetValueOrDefault(Field.RoomName));
        if (State != RoomClientState.ConnectedToMaster || !Ask(operation, request)) return false;
        Enter(RoomClientState.Joining);
        LeaveLobby();
        return true;
    }

    /// <returns>False when there is no server.</returns>
    static bool Ask(Operation operation, Table request)
    {
        if (link == null) return false;
        if (DebugLevel != RoomLogLevel.Off) Log.Info($"Room operation {operation}");
        link.Send(writer.Write(MessageKind.Operation, (byte)operation, 0, request), isReliable: true);
        link.Flush();
        return true;
    }

    static void OnAnswer(Operation operation, short error, Table answer)
    {
        if (DebugLevel != RoomLogLevel.Off) Log.Info($"Room operation {operation} answered with {error}");
        switch (operation)
        {
            case <= Operation.Rejoin when State == RoomClientState.Joining:
                if (error == 0) OnJoinAccepted(answer);
                else OnJoinRefused(operation, error, answer.Optional(Field.Message, ""));
                break;
            case Operation.Leave when State == RoomClientState.Leaving:
                OnLeft();
                break;
            case Operation.JoinLobby when State == RoomClientState.ConnectedToMaster:
                (RoomList, IsInLobby) = (answer.Required<string[]>(Field.Rooms), true);
                Tell(JoinedLobby);
                Tell(RoomListUpdated);
                break;
        }
    }

    static void OnJoinAccepted(Table answer)
    {
        var described = answer.Required<Table[]>(Field.Members);
        if (described.Length > RoomSize.MaxMembers) throw new InvalidDataException("too many members");
        List<RoomPlayer> members = [.. described.Select(ReadMember)];
        RoomPlayer MemberAt(byte key) =>
            members.Find(member => member.ActorNumber == answer.Required<int>(key)) ?? throw new InvalidDataException("an unknown member");

        var room = new Room(answer.Required<string>(Field.RoomName), answer.Required<Dictionary<string, object?>>(Field.RoomProperties), members, MemberAt(Field.Master))
        {
            WasCreated = answer.Required<bool>(Field.WasCreated),
            OthersFight = answer.Optional(Field.OthersFight, false),
        };
        lastRoomName = room.Name;
        KeepKey(room.Name, answer.Optional(Field.RejoinKey, ""));
        OnJoined(room, MemberAt(Field.ActorNumber));
    }

    /// <param name="room">Its name; null for the last room on that server, whichever it was.</param>
    static string? KeyTo(string? server, object? room)
    {
        lastKey ??= Preferences.GetString(LastKeyPreference);
        return lastKey.Split(' ', 3) is [var key, var place, var name] && place == server && (room == null || name.Equals(room)) ? key : null;
    }

    static void KeepKey(string room, string key)
    {
        lastKey = $"{key} {ServerAddress} {room}";
        if (lastKey.Length > MaxKeyLength) return; // a bad server's texts stay out of the player's file
        Preferences.SetString(LastKeyPreference, lastKey);
        Preferences.Save();
    }

    static void OnJoinRefused(Operation operation, short error, string message)
    {
        Enter(RoomClientState.ConnectedToMaster);
        Tell(operation switch { Operation.Create => CreateRoomFailed, Operation.JoinRandom => RandomJoinFailed, _ => JoinRoomFailed }, error, message);
    }

    static void OnJoined(Room room, RoomPlayer player)
    {
        (Room, LocalPlayer) = (room, player);
        Enter(RoomClientState.Joined, room.WasCreated ? CreatedRoom : null);
        Tell(JoinedRoom);
    }

    static void OnLeft()
    {
        (Room, LocalPlayer) = (null, null);
        Enter(RoomClientState.ConnectedToMaster, LeftRoom);
        if (!IsOffline && State == RoomClientState.ConnectedToMaster) Tell(ConnectedToMaster);
    }

    static void OnNotice(Room room, Notice notice, int actorNumber, Table details)
    {
        RoomPlayer Member() => room.GetPlayer(actorNumber) ?? throw new InvalidDataException("an unknown member");
        switch (notice)
        {
            case Notice.Joined:
                OnMemberJoined(room, ReadMember(details));
                break;
            case Notice.Left:
                OnMemberLeft(room, Member(), details.Required<bool>(Field.IsInactive));
                break;
            case Notice.MasterChanged:
                Tell(MasterClientSwitched, room.MasterClient = Member());
                break;
            case Notice.RoomProperties:
                ChangeRoomProperties(details.Required<Dictionary<string, object?>>(Field.RoomProperties));
                break;
            case Notice.PlayerProperties:
                ChangePlayerProperties(Member(), details.Required<Dictionary<string, object?>>(Field.PlayerProperties));
                break;
            default:
                throw new InvalidDataException("an unknown notice");
        }
    }

    static void OnMemberJoined(Room room, RoomPlayer member)
    {
        if (room.GetPlayer(member.ActorNumber) is { } known)
        {
            Merge(member.Properties, known.Properties);
            (member = known).IsInactive = false;
        }
        else if (room.Members.Count >= RoomSize.MaxMembers)
        {
            Dropped.Add("too many members");
            return;
        }
        else
        {
            room.Members.Add(member);
        }

        Tell(PlayerJoined, member);
    }

    static void OnMemberLeft(Room room, RoomPlayer member, bool isInactive)
    {
        member.IsInactive = isInactive;
        if (!isInactive) room.Members.Remove(member);
        Tell(PlayerLeft, member);
    }

    static RoomPlayer ReadMember(Table member) =>
        new(member.Required<int>(Field.ActorNumber), member.Required<string>(Field.UserId), member.Required<Dictionary<string, object?>>(Field.PlayerProperties))
        {
            IsInactive = member.Required<bool>(Field.IsInactive),
        };

    static void ChangeRoomProperties(Dictionary<string, object?> changes)
    {
        Merge(changes, Room!.Properties);
        Tell(RoomPropertiesChanged, changes);
    }

    static void ChangePlayerProperties(RoomPlayer player, Dictionary<string, object?> changes)
    {
        Merge(changes, player.Properties);
        Tell(PlayerPropertiesChanged, player, changes);
    }

    static void Merge(Dictionary<string, object?> changes, Dictionary<string, object?> properties)
    {
        foreach (var (name, value) in changes)
        {
            if (value == null) properties.Remove(name);
            else properties[name] = value;
        }
    }

    [ResetState]
    static void ResetRooms()
    {
        playerProperties.Clear();
        Room = null;
        LocalPlayer = null;
        lastRoomName = null;
        lastKey = null;
        RoomList = [];
        rejoinsWhenConnected = AutoJoinLobby = IsInLobby = false;
        JoinedLobby = LeftLobby = RoomListUpdated = CreatedRoom = JoinedRoom = LeftRoom = null;
        CreateRoomFailed = JoinRoomFailed = RandomJoinFailed = null;
        PlayerJoined = PlayerLeft = MasterClientSwitched = null;
        (RoomPropertiesChanged, PlayerPropertiesChanged) = (null, null);
    }
}
