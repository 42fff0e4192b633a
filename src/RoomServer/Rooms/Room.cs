namespace RoomServer;

/// <summary>A room: its members, master and properties. With the battle plugin its events go to a <see cref="Battle"/>; without, they are passed on.</summary>
sealed class Room
{
    const int MaxActorNumber = 500; // the numbers above are virtual actors
    const int ViewIdsPerActor = 10000;

    // A master that hangs keeps its connection, but the AI planes would hang with it.
    const double SilentMasterMs = 3000;
    const double LongestGapMs = 500;

    const double RestartMs = 60_000; // until a killed game is back, if the player wants to go on

    readonly ServerContext server;
    readonly List<Member> members = [];
    readonly Properties properties = [];
    readonly string lobby;
    readonly HashSet<string> lobbyProperties;
    readonly bool isVisible;
    readonly int maxPlayers;
    readonly int playerTtl;
    readonly double emptyRoomTtl;
    readonly Battle? battle;
    int? propertyBytes; // null after each change
    int lastActorNumber;
    double lastLeftMs;

    public Room(ServerContext server, string name, Connection founder, Table options)
    {
        this.server = server;
        Name = name;
        FounderId = founder.UserId;
        FounderAddress = founder.Address;
        lobby = options.Optional(Field.Lobby, "");
        var shown = options.Optional<string[]>(Field.LobbyProperties, []);
        if (shown.Length > Limits.Properties) throw new InvalidDataException("too many lobby properties");
        if (lobby.Length > Limits.LobbyLength || Array.Exists(shown, text => text.Length > Limits.NameLength)) throw new InvalidDataException("a lobby name that is too long");
        lobbyProperties = [.. shown];
        isVisible = options.Optional(Field.IsVisible, true);
        maxPlayers = options.Optional(Field.MaxPlayers, 0) is > 0 and <= Limits.Members and var wanted ? wanted : Limits.Members;
        playerTtl = options.Optional(Field.PlayerTtl, 0);
        emptyRoomTtl = Math.Min(options.Optional(Field.EmptyRoomTtl, 0), Limits.EmptyRoomMs);
        var plugins = options.Optional<string[]>(Field.Plugins, []);
        Change(properties, options.Optional<Properties>(Field.RoomProperties, []), plugins.Length == 0 ? Limits.RoomBytes : Limits.MatchBytes);
        battle = plugins switch
        {
            [] => null,
            [var plugin] when plugin == server.Settings.Tables.Plugin => Battle.Create(server, this, properties),
            _ => throw new RefusedException(RoomError.PluginRefused, "The server has no such plugin."),
        };
        if (!FitsName()) throw new RefusedException(RoomError.PluginRefused, "The room's name belongs to another match.");
    }

    public string Name { get; }

    /// <summary>True for a room with the battle plugin. It refuses changes of properties, which could leave no room for the players who are still to come.</summary>
    public bool IsBattle => battle != null;

    /// <summary>True if the room's battle is being fought.</summary>
    public bool IsFighting => battle?.IsFighting == true;

    /// <summary>True if somebody is busy with the room's battle until it ends.</summary>
    public bool KeepsPlayers => battle?.KeepsPlayers == true && !IsCutOff;

    /// <summary>The cost of the room's members, and of the messages that they cause.</summary>
    public RecentCost Cost { get; } = new();

    public string FounderId { get; }

    public string FounderAddress { get; }

    public IReadOnlyList<Member> Members => members;

    /// <summary>The member that runs the AI planes. It is inactive only while all members are.</summary>
    public Member? Master { get; private set; }

    /// <summary>An upper bound of what an answer to a join contains, besides some bytes for each member.</summary>
    public int PropertyBytes => propertyBytes ??= PropertyRules.SizeOf(properties) + members.Sum(member => PropertyRules.SizeOf(member.Properties));

    /// <summary>How many rooms it counts for: an empty one with long properties stands for several.</summary>
    public int Size => IsEmpty ? 1 + PropertyBytes / Limits.EmptyRoomBytes : 1;

    /// <summary>True if nobody is here or comes back. A battle waits for its players as long as their clients offer them to return.</summary>
    public bool IsAbandoned => IsEmptyFor(battle != null && members.Count > 0 ? Limits.ReturnMs : emptyRoomTtl);

    /// <summary>True if nobody is here, and the room only waits for members who come back to a battle or for its result. A new room may then take its name.</summary>
    public bool IsSpent => !StandsForMatch && IsEmptyFor(battle is { IsOver: true } ? 0 : emptyRoomTtl);

    public bool IsEmpty => !members.Exists(member => member.IsActive);

    /// <summary>True if all members have lost their connection.</summary>
    public bool IsCutOff => IsEmpty && members.Count > 0;

    public bool IsListedIn(string name) => isVisible && lobby == name && !IsAbandoned;

    public object? LobbyProperty(string name) => lobbyProperties.Contains(name) ? properties.GetValueOrDefault(name) : null;

    /// <summary>True if the client can join as a new member.</summary>
    public bool HasPlaceFor(Connection client, string key) => FindPlaceOf(client, key) == null && WhyNot(client, key) == null;

    /// <summary>True if the client can take part in the room's battle, and may want to.</summary>
    /// <param name="wantedMode">Of the battle that it would begin.</param>
    public bool Suits(Connection client, string key, Lazy<int?> wantedMode) => battle != null && HasPlaceFor(client, key) && battle.Suits(wantedMode);

    /// <summary>True if the client can return to its place in a battle that goes on, and may want to.</summary>
    /// <inheritdoc cref="Suits"/>
    public bool KeepsPlaceFor(Connection client, string key, Lazy<int?> wantedMode) =>
        battle != null && FindPlaceOf(client, key) is { IsActive: false } member && member.HasKey(key) && battle.AwaitsReturn(member) && battle.Suits(wantedMode);

    /// <summary>
    /// True if the client's game was killed here a moment ago, and the player wants the same kind of battle. Without an account he has another user id since then.
    /// Whoever has given up the battle meanwhile waits for him in the next one.
    /// </summary>
    /// <inheritdoc cref="Suits"/>
    public bool HasJustLost(Connection client, string key, Lazy<int?> wantedMode) =>
        FindPlaceOf(client, key) is { IsActive: false } member && member.UserId != client.UserId && server.RealMs - member.GoneSinceMs < RestartMs
        && battle is { } lost && lost.Mode == wantedMode.Value && !lost.WasGivenUpSince(member.LastHeardMs);

    /// <summary>
    /// Called when a client has taken a place in a room of the same lobby. If that is another one, it gives up its place here. Somebody whose game was killed
    /// has no other way to hear that his battle is over.
    /// </summary>
    /// <param name="key">To its last place.</param>
    public void OnPlaced(Member player, string key)
    {
        if (battle?.IsForNamedPlayers != false) return;
        if (player.Room != this && FindPlaceOf(player.Connection!, key) is { IsActive: false } member && member.HasKey(key))
        {
            var isOver = battle.IsOver || (IsEmpty && battle.WasGivenUpSince(member.LastHeardMs)); // asked first, because a battle ends when its last player leaves
            Leave(member, becomesInactive: false);
            if (isOver && !member.HasSeenEnd && member.UserId != player.UserId)
                player.Send(server.Writer.Write(MessageKind.Event, Code.BroadcastInfo, 0, "RoomBattleMissed"));
        }

        battle.OnPlaced(player, key);
    }

    /// <summary>Gives the connection a place, or throws and changes nothing. <see cref="Announce"/> follows after the client has its answer.</summary>
    /// <param name="key">The key of a member who returns. Whoever has a ticket needs no key, because the answer that contained it may have been lost.</param>
    public Member Admit(Connection connection, Properties playerProperties, string key, bool rejoinOnly, out bool isBack)
    {
        var member = FindPlaceOf(connection, key);
        isBack = member != null;
        if (member is { IsActive: true }) throw new RefusedException(RoomError.StillActive, "The user is still an active member.");
        if (member?.HasKey(key) == false && !connection.HasTicket) throw new RefusedException(RoomError.NotAMember, "The user's place needs its key.");
        if (!isBack && rejoinOnly) throw new RefusedException(RoomError.NotAMember, "The user is not a member of the room.");
        if (!isBack && WhyNot(connection, key) is { } refusal) throw refusal;

        member ??= new Member(this, NextActorNumber(), connection.UserId);
        Change(member.Properties, playerProperties, Limits.PlayerBytes);
        if (!isBack)
        {
            battle?.Enrol(member);
            members.Add(member);
            propertyBytes = null;
        }

        member.UserId = connection.UserId;
        member.Connection = connection;
        connection.Member = member;
        member.LastHeardMs = server.RealMs;
        if (Master is not { IsActive: true }) Master = member;
        return member;
    }

    public Table Describe(Member to, bool wasCreated, bool othersFight) => new()
    {
        [Field.RoomName] = Name,
        [Field.RoomProperties] = properties,
        [Field.Members] = members.Select(member => member.Describe()).ToArray(),
        [Field.ActorNumber] = to.ActorNumber,
        [Field.RejoinKey] = to.RejoinKey,
        [Field.Master] = Master!.ActorNumber,
        [Field.WasCreated] = wasCreated,
        [Field.OthersFight] = othersFight,
    };

    /// <param name="changes">The properties that came with the request. The others know the rest of a member who is back.</param>
    public void Announce(Member member, Properties changes, bool isBack)
    {
        var details = member.Describe();
        if (isBack) details[Field.PlayerProperties] = changes;
        Notify(Notice.Joined, member.ActorNumber, details, except: member);
        battle?.OnJoined(member, isBack);
    }

    public void Leave(Member member, bool becomesInactive)
    {
        if (member.Connection is { } connection) (connection.Member, lastLeftMs) = (null, server.RealMs);
        (member.Connection, member.GoneSinceMs) = (null, server.RealMs);
        var keepsPlace = becomesInactive && playerTtl != 0;
        if (!keepsPlace && members.Remove(member)) propertyBytes = null;
        if (member == Master && (members.Find(CanLead) ?? members.Find(other => other.IsActive)) is { } heir) SetMaster(heir);
        Notify(Notice.Left, member.ActorNumber, new() { [Field.IsInactive] = keepsPlace });
        battle?.OnLeft(member, keepsPlace);
    }

    public void SetMaster(Member member)
    {
        if (member == Master) return;
        Master = member;
        foreach (var other in members) other.MsWithoutMaster = 0;
        Notify(Notice.MasterChanged, member.ActorNumber, []);
    }

    public void HandOver(Member from, int actorNumber)
    {
        if (from == Master && members.Find(member => member.ActorNumber == actorNumber) is { } heir && CanLead(heir)) SetMaster(heir);
    }

    public void SetProperties(Properties changes)
    {
        Change(properties, changes, Limits.RoomBytes);
        Notify(Notice.RoomProperties, 0, new() { [Field.RoomProperties] = changes });
    }

    public void SetProperties(Member member, Properties changes)
    {
        Change(member.Properties, changes, Limits.PlayerBytes);
        Notify(Notice.PlayerProperties, member.ActorNumber, new() { [Field.PlayerProperties] = changes });
    }

    /// <summary>Called for each message. A member that keeps sending while the master is silent becomes the new master.</summary>
    public void OnHeard(Member member)
    {
        var now = server.RealMs;
        member.MsWithoutMaster += Math.Min(now - member.LastHeardMs, LongestGapMs);
        member.LastHeardMs = now;
        if (battle?.AwaitsReturn(member) == false) member.HasSeenEnd = true;
        if (member == Master)
            foreach (var other in members) other.MsWithoutMaster = 0;
        else if (member.MsWithoutMaster > SilentMasterMs && battle != null && CanLead(member))
            SetMaster(member);
    }

    public void OnEvent(Member from, Message message)
    {
        if (battle != null)
        {
            battle.OnEvent(from, message);
            return;
        }

        message.ReadValue(); // only what can be read is passed on
        var receivers = (EventReceivers)message.Number;
        var forwarded = server.Writer.Forward(message, from.ActorNumber);
        foreach (var member in members)
            if (receivers == EventReceivers.MasterClient ? member == Master : receivers == EventReceivers.All || member != from)
                member.Send(forwarded);
    }

    /// <summary>Passes on the states of the views that the sender owns.</summary>
    public void OnState(Member from, Message message)
    {
        var (writer, count) = (server.Writer, 0);
        var reader = new StateReader(message);
        writer.BeginState(from.ActorNumber, reader.RoomTime, reader.Ping);
        while (reader.Next(out var viewId, out var values))
        {
            var owner = viewId / ViewIdsPerActor;
            if (owner == 0 && from != Master) continue; // a former master that has not heard of the switch yet
            if (owner != 0 && owner != from.ActorNumber) throw new InvalidDataException("a state of another player's view");
            if (!writer.AddView(viewId, values)) throw new InvalidDataException("a state that is too long");
            battle?.OnState(from, owner == 0 ? viewId : owner, values);
            count++;
        }

        if (count == 0) return;
        foreach (var member in members)
            if (member != from && battle?.IsPlaying(member) != false) member.Send(writer.Written, isReliable: false);
    }

    public void Tick()
    {
        for (var i = members.Count - 1; i >= 0 && playerTtl > 0; i--)
            if (!members[i].IsActive && server.RealMs - members[i].GoneSinceMs > playerTtl) Leave(members[i], becomesInactive: false);

        battle?.Tick();
    }

    Member? Find(string userId) => members.Find(member => member.UserId == userId);

    /// <summary>A player without an account has another user id after each start of the game, but still the key to the place.</summary>
    Member? FindPlaceOf(Connection client, string key) =>
        Find(client.UserId) ?? (key == "" || battle?.IsForNamedPlayers == true ? null : members.Find(member => !member.IsActive && member.HasKey(key)));

    /// <summary>A number comes back only when all others have had their turn, and nothing in the room is left of its last owner.</summary>
    int NextActorNumber()
    {
        do lastActorNumber = lastActorNumber % MaxActorNumber + 1;
        while (members.Exists(member => member.ActorNumber == lastActorNumber) || battle?.HasUnitOf(lastActorNumber) == true);
        return lastActorNumber;
    }

    /// <summary>False if the name belongs to a match, and the room is for another one, or may shut out some of its players.</summary>
    bool FitsName() =>
        MatchName.DigestIn(Name) is not { } digest
        || (battle != null && digest == MatchName.Digest(properties["RoomData"]) && maxPlayers == Limits.Members && playerTtl < 0);

    bool IsEmptyFor(double milliseconds) => IsEmpty && server.RealMs - lastLeftMs >= milliseconds;

    bool CanLead(Member member) => member.IsActive && battle?.IsPlaying(member) != false;

    /// <summary>True if the room's name stands for a match that has begun. Whoever comes late must not fight it anew.</summary>
    bool StandsForMatch => battle is { IsForNamedPlayers: true } and ({ IsFighting: true } or { IsOver: true });

    RefusedException? WhyNot(Connection client, string key) =>
        members.Count >= maxPlayers ? new(RoomError.RoomFull, "The room is full.") : battle?.WhyNot(client, key);

    void Change(Properties target, Properties changes, int maxBytes)
    {
        var size = PropertyRules.SizeOf(PropertyRules.Merged(target, changes));
        var others = PropertyBytes - PropertyRules.SizeOf(target);
        if (Math.Max(size, PropertyRules.SizeOf(changes)) > maxBytes || size + others > Limits.RoomBytes) throw new InvalidDataException("properties that are too large");
        PropertyRules.Merge(changes, target);
        propertyBytes = null;
    }

    void Notify(Notice notice, int actorNumber, Table details, Member? except = null)
    {
        var message = server.Writer.Write(MessageKind.Notice, (byte)notice, actorNumber, details);
        foreach (var member in members)
            if (member != except) member.Send(message);
    }
}
