/*
 * Runs the static RoomClient and a Puppet as two members of one RoomHost and checks what each sees
 * of the other. Nothing moves by itself on the client's side: Until pumps the puppet and steps the
 * engine in turns until a condition holds. Most tests begin with Meet, which brings both into the
 * room, and some put a LossyRelay between the client and the host. The constructor and Dispose
 * both reset the engine, because the client's state is static and would otherwise reach into the
 * next test.
 */
using System.Diagnostics;
using RoomProtocol;
using RoomServer;
using Servers;

namespace OrrinEngine.Tests;

/// <summary>The client against a real server on this machine, in a room without a plugin. The other member is a puppet.</summary>
public sealed class RoomClientTests : IDisposable
{
    const string Here = "127.0.0.1";

    /// <summary>
    /// Collects the room events and whatever the handlers of a test add, in the order of their
    /// arrival.
    /// </summary>
    readonly List<string> heard = [];
    readonly ManualResetEventSlim isAwake = new(initialState: true); // reset, the server hangs while its socket goes on
    readonly RoomHost host;
    readonly Puppet other;

    public RoomClientTests()
    {
        Engine.Reset();
        // Authenticate returns null to let a user in, or the text with which the login is refused.
        host = new(TestRooms.Settings with { Authenticate = values => values[Transport.UserIdKey] is "banned" ? "Go away." : null, RealClock = AwakeClock });
        other = new Puppet("other", host.Port);
        RoomClient.AuthValues = new AuthenticationValues("me");
        RoomClient.EventReceived += (code, parameters, sender) => heard.Add($"{code} {parameters[RoomClient.ContentKey]} from {sender}");
    }

    public void Dispose()
    {
        Engine.Reset();
        // A server thread may still be blocked in AwakeClock, so it is released before the host is
        // disposed.
        isAwake.Set();
        other.Dispose();
        host.Dispose();
    }

    /// <summary>
    /// While the queue stands, the 0.2 s of steps must deliver nothing. The puppet leaves after its
    /// two events, so once the client sees one player left, both events must already have been
    /// heard, in the order they were raised.
    /// </summary>
    [Fact]
    public void EventsWaitWhileTheQueueStandsAndKeepTheirOrder()
    {
        Meet();
        RoomClient.IsQueueRunning = false;
        other.Raise(2, "b");
        other.Raise(3, "c");
        other.Ask(Operation.Leave, []);
        Until(() => other.Error == 0);
        Engine.StepFor(0.2);
        Assert.Empty(heard);

        RoomClient.IsQueueRunning = true;
        Until(() => RoomClient.Room!.Players.Count == 1);
        Assert.Equal(["2 b from 2", "3 c from 2"], heard);
    }

    [Fact]
    public void ALongMessageArrivesWholeAndOneThatNeverEndsClosesItsConnection()
    {
        Meet();
        // The digits of 0 to 39,999 in a row make 188,890 characters, so the text has to be split
        // for sending and put together again on both ways.
        var text = string.Concat(Enumerable.Range(0, 40_000));
        other.Raise(2, text);
        RoomClient.RaiseEvent(3, text, isReliable: true);
        Until(() => heard.Count > 0 && other.Events.Count > 0);
        Assert.Equal(($"2 {text} from 2", text), (heard[0], other.Heard<string>(3).Single()));

        // 300 parts of 901 bytes, about 270 kB, come without an end. The server gives up on the
        // puppet's connection, and the client must not be affected.
        for (var i = 0; i < 300; i++) other.Send([(byte)MessageKind.Part, .. new byte[900]]);
        Until(() => other.HasFailed);
        Assert.True(RoomClient.IsInRoom);
    }

    /// <summary>
    /// The client sends the state of view 10001, which the puppet collects, and the puppet sends
    /// view 20001, which the mirror reads. The state is sent again in each round until both
    /// directions have worked.
    /// </summary>
    [Fact]
    public void ViewsStreamBothWaysWithoutAllocating()
    {
        Meet();
        var (own, mirror) = (AddPlane(10001, isDriven: true), AddPlane(20001, isDriven: false));
        own.Position = new Vector3(1, 2, 3);
        var state = new RoomStream();
        state.BeginWriting();
        state.Write(new Vector3(4, 5, 6));
        Until(() => other.States.ContainsKey(10001) && mirror.Received > 0, () => other.SendState(state.Written, 20001));
        Assert.Equal((new Vector3(4, 5, 6), 2), (mirror.Position, mirror.Info.Sender));
        Assert.InRange(RoomClient.RoomTime - mirror.Info.Timestamp, -5, 60);

        var garbage = Garbage.Of(() =>
        {
            // Runs until 50 more states have arrived, so that sending the own view and reading the
            // mirror are both measured. It steps the engine directly because Until would also pump
            // the puppet.
            for (var end = mirror.Received + 50; mirror.Received < end; Thread.Sleep(1))
            {
                other.SendState(state.Written, 20001);
                Engine.Step(0.1);
            }
        });
        Assert.Equal(0, garbage);
    }

    /// <summary>
    /// A Vector3 takes 12 bytes. The first state is one byte short, and in the second every float
    /// has all bits set, which is NaN. Each is dropped for a reason of its own, and the client
    /// stays in the room.
    /// </summary>
    [Fact]
    public void AStateThatIsTooShortOrNotFiniteIsDropped()
    {
        Meet();
        var mirror = AddPlane(20001, isDriven: false);
        Until(() => RoomClient.Dropped.Reasons.Length == 2, () =>
        {
            other.SendState(new byte[11], 20001);
            other.SendState([.. Enumerable.Repeat((byte)255, 12)], 20001);
        });
        Assert.Equal((0, true), (mirror.Received, RoomClient.IsInRoom));
    }

    /// <summary>
    /// Only the client goes through the relay, so with all of its traffic lost the puppet stays and
    /// becomes master. The three reports must come in this order although the queue stands.
    /// </summary>
    [Fact]
    public void ACutLineIsReportedEvenWhileTheQueueStandsAndTheMemberComesBack()
    {
        using var line = new LossyRelay(host.Port);
        Meet(line.Port);
        RoomClient.LeftRoom += () => heard.Add("left");
        RoomClient.ConnectionLost += cause => heard.Add($"lost {cause}");
        RoomClient.Disconnected += () => heard.Add("gone");
        (RoomClient.IsQueueRunning, line.Loss) = (false, 1);
        Until(() => !RoomClient.IsConnected && other.IsMaster);
        Assert.Equal(["left", "lost Timeout", "gone"], heard);

        (RoomClient.IsQueueRunning, line.Loss) = (true, 0);
        // The property is set while disconnected and has to come along with the rejoin. Asking a
        // second time during the reconnect must also return true. The client gets its actor number
        // 1 back, but the puppet stays master.
        RoomClient.SetPlayerProperties(new() { ["CurrentScene"] = "HD" });
        Assert.True(RoomClient.ReconnectAndRejoin());
        Assert.True(RoomClient.ReconnectAndRejoin());
        Until(() => RoomClient.IsInRoom);
        Assert.Equal((1, "HD", 2), (RoomClient.LocalPlayer!.ActorNumber, RoomClient.LocalPlayer.Properties["CurrentScene"], RoomClient.Room!.MasterClient.ActorNumber));
    }

    /// <summary>
    /// Each case first brings the client to the state before the one tested, then stops the
    /// server's clock and makes the request. The state has to change within the call itself. Joined
    /// has nothing to ask, so there the silence alone must end the connection.
    /// </summary>
    [Theory]
    [InlineData(RoomClientState.Connecting)]
    [InlineData(RoomClientState.Joining)]
    [InlineData(RoomClientState.Joined)]
    [InlineData(RoomClientState.Leaving)]
    public void AServerThatHangsIsGivenUp(RoomClientState state)
    {
        RoomClient.AnswerSeconds = 0.5;
        if (state is RoomClientState.Joined or RoomClientState.Leaving) Meet();
        else if (state == RoomClientState.Joining) Connect();
        isAwake.Reset();
        var isAsked = state switch
        {
            RoomClientState.Connecting => RoomClient.Connect(Here, host.Port),
            RoomClientState.Joining => RoomClient.JoinRoom("room"),
            RoomClientState.Leaving => RoomClient.LeaveRoom(),
            _ => true,
        };
        Assert.Equal((true, state), (isAsked, RoomClient.State));
        Until(() => RoomClient.State == RoomClientState.Disconnected);
    }

    /// <summary>
    /// Four of five packets are lost for 4 s, four times the span allowed for an answer. The
    /// puppet's direct connection keeps the server sending, so something still gets through to the
    /// client and the connection must hold.
    /// </summary>
    [Fact]
    public void AServerThatStillSpeaksIsNotGivenUpForLostAnswers()
    {
        using var line = new LossyRelay(host.Port);
        Meet(line.Port);
        RoomClient.AnswerSeconds = 1;
        line.Loss = 0.8;
        var watch = Stopwatch.StartNew();
        Until(() => watch.Elapsed.TotalSeconds > 4 || !RoomClient.IsConnected, () => other.SendState(new byte[12], 20001));
        Assert.True(RoomClient.IsInRoom);
    }

    [Fact]
    public void AGameThatWasKilledComesBackAsTheSameMember()
    {
        Meet();
        RoomClient.Disconnect();
        Until(() => other.IsMaster);
        // The reset stands for a new start of the game. Only the data folder and the user id are
        // carried over, and with them a plain JoinRoom must give back actor number 1 instead of
        // adding a third player.
        var folder = Host.DataFolder;
        Engine.Reset();
        Host.DataFolder = folder;
        RoomClient.AuthValues = new AuthenticationValues("me");
        RoomClient.Connect(Here, host.Port);
        Until(() => RoomClient.IsConnected);
        RoomClient.JoinRoom("room");
        Until(() => RoomClient.IsInRoom);
        Assert.Equal((1, 2), (RoomClient.LocalPlayer!.ActorNumber, RoomClient.Room!.Players.Count));
    }

    [Fact]
    public void MembersSeePropertiesAndTheMasterChange()
    {
        Meet();
        var member = RoomClient.Room!.GetPlayer(2)!;
        other.Ask(Operation.SetMaster, new() { [Field.ActorNumber] = 2 }); // not the master's request, so it is ignored
        other.Ask(Operation.SetPlayerProperties, new() { [Field.PlayerProperties] = new Dictionary<string, object?> { ["Ready"] = true } });
        RoomClient.SetRoomProperties(new() { ["Map"] = 3 });
        // The puppet sends its property after the master request, so by the time the property is
        // here the request has been dealt with, and the client must still be master.
        Until(() => member.Properties.Count == 1 && RoomClient.Room.Properties.Count == 1);
        Assert.True(RoomClient.IsMasterClient);

        RoomClient.SetMasterClient(member);
        Until(() => other.IsMaster && !RoomClient.IsMasterClient);
        // When the puppet's connection goes, its member stays in the room as inactive and the
        // client becomes master again.
        other.Dispose();
        Until(() => member.IsInactive);
        Assert.True(RoomClient.IsMasterClient);

        other.Reconnect();
        Until(() => other.IsConnected);
        other.Ask(Operation.Rejoin, new() { [Field.RoomName] = "room", [Field.PlayerProperties] = new Dictionary<string, object?> { ["Late"] = true } });
        Until(() => !member.IsInactive);
        // Properties sent with the rejoin are added to the earlier ones and do not replace them.
        // The keys are sorted because a dictionary promises no order.
        Assert.Equal(["Late", "Ready"], member.Properties.Keys.Order());
    }

    /// <summary>
    /// No step runs between the two calls, so Disconnect itself must see to it that the reliable
    /// event still goes out. The puppet becoming master shows that the client has left.
    /// </summary>
    [Fact]
    public void WhatWasRaisedJustBeforeADisconnectStillArrives()
    {
        Meet();
        RoomClient.RaiseEvent(67, "bye", isReliable: true);
        RoomClient.Disconnect();
        Until(() => other.IsMaster);
        Assert.Equal(["bye"], other.Heard<string>(67));
    }

    /// <summary>
    /// The server's text comes first through AuthenticationFailed, then the general cause through
    /// ConnectFailed.
    /// </summary>
    [Fact]
    public void ARefusedLoginIsReportedWithItsReason()
    {
        RoomClient.AuthValues = new AuthenticationValues("banned");
        RoomClient.AuthenticationFailed += heard.Add;
        RoomClient.ConnectFailed += cause => heard.Add($"{cause}");
        RoomClient.Connect(Here, host.Port);
        Until(() => RoomClient.State == RoomClientState.Disconnected);
        Assert.Equal(["Go away.", "AuthenticationFailed"], heard);
    }

    /// <summary>
    /// Without a connection CreateRoom returns false; offline it succeeds at once. RaiseEvent
    /// returns false in the offline room, and Disconnect also ends the offline mode.
    /// </summary>
    [Fact]
    public void OnlyOfflineCanARoomBeMadeWithoutAServer()
    {
        Assert.False(RoomClient.CreateRoom("mine", new RoomOptions()));
        RoomClient.IsOffline = true;
        Assert.True(RoomClient.CreateRoom("mine", new RoomOptions()));
        Assert.False(RoomClient.RaiseEvent(8, null, true));

        RoomClient.Disconnect();
        Assert.Equal((null, false), (RoomClient.Room, RoomClient.IsOffline));
    }

    /// <summary>
    /// No step runs here, so every callback has to come from within the calls. The notes also pin
    /// that State and IsMasterClient have already changed when a handler is called, as "left" sees
    /// Disconnected. The second CreateRoom is refused because the client is in a room already.
    /// </summary>
    [Fact]
    public void AnOfflineVisitIsToldStepByStep()
    {
        void Note(string step) => heard.Add($"{step} {RoomClient.State} {RoomClient.IsMasterClient}");
        RoomClient.ConnectedToMaster += () => Note("connected");
        RoomClient.JoinedRoom += () => Note("joined");
        RoomClient.LeftRoom += () => Note("left");
        RoomClient.Disconnected += () => Note("gone");

        RoomClient.IsOffline = true;
        Assert.True(RoomClient.CreateRoom(null, new RoomOptions()));
        Assert.False(RoomClient.CreateRoom(null, new RoomOptions()));
        RoomClient.IsOffline = false;
        RoomClient.Disconnect();

        Assert.Equal(["connected ConnectedToMaster False", "joined Joined True", "left Disconnected False", "gone Disconnected False"], heard);
    }

    static Plane AddPlane(int viewId, bool isDriven)
    {
        var plane = new Plane(isDriven);
        new WorldObject().AddComponent<RoomView>().Register(viewId, plane);
        return plane;
    }

    /// <summary>The client is actor 1 and the master, the puppet actor 2.</summary>
    void Meet(int? port = null)
    {
        // The client creates the room before the puppet asks to join, which is what fixes the
        // actor numbers and the master.
        Connect(port);
        RoomClient.CreateRoom("room", new RoomOptions { PlayerTtl = -1 });
        Until(() => RoomClient.IsInRoom);
        other.Ask(Operation.Join, new() { [Field.RoomName] = "room" });
        Until(() => other.Error == 0 && RoomClient.Room!.Players.Count == 2);
    }

    void Connect(int? port = null)
    {
        RoomClient.Connect(Here, port ?? host.Port);
        Until(() => RoomClient.IsConnected && other.IsConnected);
    }

    /// <summary>
    /// The host's clock. While isAwake is reset, the thread that asks for the time blocks here.
    /// </summary>
    double AwakeClock()
    {
        isAwake.Wait();
        return Transport.NowMs;
    }

    /// <summary>
    /// One round does the extra action, then pumps the puppet, then steps the client, so whatever
    /// alsoDo sends goes out in the same round.
    /// </summary>
    void Until(Func<bool> isDone, Action? alsoDo = null) => Pumping.Until(isDone, () =>
    {
        alsoDo?.Invoke();
        other.Pump();
        Engine.Step();
    });

    /// <summary>
    /// Takes over the position from a stream it reads, and writes its own only when it is driven.
    /// Received is raised after ReadVector3 has returned, so a state that cannot be read is not
    /// counted.
    /// </summary>
    sealed class Plane(bool isDriven) : IRoomObservable
    {
        public Vector3 Position { get; set; }

        public RoomMessageInfo Info { get; private set; }

        public int Received { get; private set; }

        public void OnNexoSerializeView(RoomStream stream, RoomMessageInfo info)
        {
            if (stream.IsReading)
            {
                Position = stream.ReadVector3();
                Info = info;
                Received++;
            }
            else if (isDriven) stream.Write(Position);
        }
    }
}
