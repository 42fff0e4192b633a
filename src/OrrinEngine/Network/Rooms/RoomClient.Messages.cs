using RoomProtocol;

namespace OrrinEngine;

// Events and state streams, and the two steps of the frame that receive and send them.
public static partial class RoomClient
{
    // Where an event's table has its content and the actor number of its sender, which is 0 for the server.
    public const byte ContentKey = 245;
    public const byte SenderKey = 254;

    const int DefaultSendRate = 30;
    const int DefaultSerializationRate = 10;

    static readonly CustomTypeTable customTypes = new();
    static readonly MessageWriter writer = new(customTypes);
    static readonly MessageWriter stateWriter = new(); // its own, because an observed object may raise an event
    static readonly RoomStream stream = new();
    static readonly List<RoomView> views = [];
    static double nextSend;
    static double nextSerialization;

    /// <summary>Raised for every event with its code, its table and its sender.</summary>
    public static event Action<byte, Dictionary<byte, object?>, int>? EventReceived;

    /// <summary>Delivers messages from the server. While false, they wait in order. The clock goes on, and a lost connection is still reported.</summary>
    public static bool IsQueueRunning { get; set; } = true;

    /// <summary>Queued messages are sent at least this many times a second.</summary>
    public static int SendRate { get; set; } = DefaultSendRate;

    /// <summary>How many times a second the views are asked for their state.</summary>
    public static int SerializationRate { get; set; } = DefaultSerializationRate;

    /// <summary>Discards datagrams with a wrong checksum. Outgoing ones always carry a checksum.</summary>
    public static bool CrcCheckEnabled { get; set; } = true;

    /// <summary>Counts and logs the messages that were malformed or not allowed. The game adds those that it rejects.</summary>
    public static DropLog Dropped { get; private set; } = NewDropLog();

    /// <summary>Registers a type of the game, so that its values can be sent in events.</summary>
    /// <returns>False when the type or the code is taken.</returns>
    public static bool RegisterType(Type type, byte code, Func<object, byte[]> write, Func<byte[], object> read) => customTypes.Register(type, code, write, read);

    /// <inheritdoc cref="RegisterType(Type, byte, Func{object, byte[]}, Func{byte[], object})"/>
    public static bool RegisterType(Type type, byte code, Func<Stream, object, short> write, Func<Stream, short, object> read) => RegisterType(type, code,
        value =>
        {
            var payload = new MemoryStream();
            write(payload, value);
            return payload.ToArray();
        },
        payload => read(new MemoryStream(payload), checked((short)payload.Length)));

    /// <summary>Sends an event. The content is serialised immediately, so the caller may reuse its table.</summary>
    /// <returns>False outside a room and offline.</returns>
    /// <exception cref="ArgumentException">The content is too large or holds a type that is not registered.</exception>
    public static bool RaiseEvent(byte code, object? content, bool isReliable, RaiseEventOptions? options = null)
    {
        if (link == null || !IsInRoom) return false;
        link.Send(writer.Write(MessageKind.Event, code, (int)(options?.Receivers ?? EventReceivers.Others), content), isReliable);
        return true;
    }

    /// <summary>Sends all queued messages now.</summary>
    public static void SendOutgoingCommands() => link?.Flush();

    /// <summary>Delivers an event locally, as if it had come from the room.</summary>
    /// <returns>False when nobody listens.</returns>
    public static bool CallEvent(byte code, Dictionary<byte, object?> parameters, int sender)
    {
        EventReceived?.Invoke(code, parameters, sender);
        return EventReceived != null;
    }

    internal static void AddView(RoomView view)
    {
        if (FindView(view.ViewId).OrNull() is { } former) views.Remove(former);
        views.Add(view);
    }

    internal static void RemoveView(RoomView view) => views.Remove(view);

    /// <summary>Delivers received messages: the first step of a frame.</summary>
    internal static void Deliver()
    {
        frameMs = RoomMs;
        if (link is not { } current) return;
        current.Checksum.IsChecked = CrcCheckEnabled;
        current.Service();
        var endCause = current.EndCause; // read first, so that everything that arrived before the end is still delivered
        if (State == RoomClientState.Connecting && current.IsConnected) OnLinkConnected();
        while (link == current && IsConnected && IsQueueRunning && current.TryTake(out var bytes))
            using (bytes) Handle(bytes.Span);

        if (link != current) return;
        if (endCause != DisconnectCause.None) Close(endCause);
        else if (IsLeftWithoutAnswer) Close(DisconnectCause.Timeout);
    }

    /// <summary>Sends queued messages: the step after the late updates.</summary>
    internal static void SendOutgoing()
    {
        if (link == null || !IsInRoom) return;
        var sendsStates = IsDue(ref nextSerialization, SerializationRate);
        if (sendsStates) SendStates(link);
        if (IsDue(ref nextSend, SendRate) || sendsStates) SendOutgoingCommands();
    }

    /// <summary>True if it is time to send again. The rate is kept on average, without catching up after a stall.</summary>
    static bool IsDue(ref double next, int perSecond)
    {
        var (now, interval) = (Time.RealSinceStartup, 1.0 / Math.Max(perSecond, 1));
        if (now < next) return false;
        next = now - next < interval ? next + interval : now + interval;
        return true;
    }

    static void Handle(ReadOnlySpan<byte> bytes)
    {
        try
        {
            var message = new Message(bytes);
            if (message.Kind == MessageKind.Answer) OnAnswer((Operation)message.Code, message.Number, message.ReadTable());
            else if (IsInRoom) HandleInRoom(message);
        }
        catch (InvalidDataException error)
        {
            Dropped.Add(error.Message);
        }
    }

    static void HandleInRoom(Message message)
    {
        switch (message.Kind)
        {
            case MessageKind.State:
                ReadStates(message);
                break;
            case MessageKind.Event:
                DeliverEvent(message.Code, message.ReadValue(customTypes), message.Number);
                break;
            case MessageKind.Notice:
                OnNotice(Room!, (Notice)message.Code, message.Number, message.ReadTable());
                break;
            default:
                throw new InvalidDataException("an unknown kind of message");
        }
    }

    static void DeliverEvent(byte code, object? content, int sender) =>
        Tell(() => CallEvent(code, new() { [ContentKey] = content, [SenderKey] = sender }, sender));

    static void ReadStates(Message message)
    {
        var states = new StateReader(message);
        var info = new RoomMessageInfo(message.Number, (uint)states.RoomTime / 1000.0, states.Ping);
        while (states.Next(out var viewId, out var values))
        {
            if (FindView(viewId).OrNull() is not { } view) continue; // its object is not built yet
            stream.BeginReading(values);
            Serialize(view, info);
        }
    }

    static void SendStates(RoomLink to)
    {
        var sender = LocalPlayer!.ActorNumber;
        var now = unchecked((int)(long)frameMs);
        var count = 0;
        var info = new RoomMessageInfo(sender, RoomTime, Ping);
        stateWriter.BeginState(sender, now, Ping);
        for (var i = 0; i < views.Count; i++)
        {
            var view = views[i];
            stream.BeginWriting();
            if (!Serialize(view, info) || stream.Written.IsEmpty) continue;
            count++;
            while (!stateWriter.AddView(view.ViewId, stream.Written))
            {
                to.Send(stateWriter.Written, isReliable: false);
                stateWriter.BeginState(sender, now, Ping);
            }
        }

        if (count > 0) to.Send(stateWriter.Written, isReliable: false);
    }

    static bool Serialize(RoomView view, RoomMessageInfo info)
    {
        try
        {
            view.Observed!.OnNexoSerializeView(stream, info);
            return true;
        }
        catch (InvalidDataException error)
        {
            Dropped.Add(error.Message);
        }
        catch (Exception error)
        {
            Log.Exception(error, view);
        }

        return false;
    }

    static RoomView? FindView(int viewId)
    {
        foreach (var view in views)
            if (view.ViewId == viewId) return view;

        return null;
    }

    static DropLog NewDropLog() => new(line => Log.Warning(line));

    [ResetState]
    static void ResetMessages()
    {
        customTypes.Clear();
        views.Clear();
        EventReceived = null;
        IsQueueRunning = true;
        CrcCheckEnabled = true;
        Dropped = NewDropLog();
        SendRate = DefaultSendRate;
        SerializationRate = DefaultSerializationRate;
        nextSend = 0;
        nextSerialization = 0;
    }
}
