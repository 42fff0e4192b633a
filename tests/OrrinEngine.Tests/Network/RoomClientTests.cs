namespace OrrinEngine.Tests;

public sealed class RoomClientTests : IRoomTransport
{
    readonly List<string> heard = [];
    readonly List<byte> sent = [];

    public RoomClientTests()
    {
        Engine.Reset();
        RoomClient.Transport = this;
        RoomClient.EventReceived += (code, parameters, sender) => heard.Add($"{code} {parameters[RoomClient.ContentKey]} from {sender}");
    }

    void IRoomTransport.Send(byte code, object? content, bool isReliable) => sent.Add(code);

    void IRoomTransport.Disconnect() => sent.Add(0);

    [Fact]
    public void EventsWaitWhileTheQueueStands()
    {
        RoomClient.Receive(1, "a", 3);
        Assert.Empty(heard);
        Engine.Step();
        RoomClient.IsQueueRunning = false;
        RoomClient.Receive(2, "b", 4);
        RoomClient.Receive(3, "c", 4);
        Engine.Step();
        Assert.Equal(["1 a from 3"], heard);

        RoomClient.IsQueueRunning = true;
        Engine.Step();
        Assert.Equal(["1 a from 3", "2 b from 4", "3 c from 4"], heard);
    }

    [Fact]
    public void NothingLeavesTheMachineOffline()
    {
        Assert.False(RoomClient.CreateRoom("mine", new RoomOptions()));
        RoomClient.RaiseEvent(7, null, true);
        RoomClient.IsOffline = true;
        Assert.True(RoomClient.CreateRoom("mine", new RoomOptions()));
        RoomClient.RaiseEvent(8, null, true);
        Assert.Equal(("mine", "7"), (RoomClient.Room!.Name, string.Join(' ', sent)));

        RoomClient.Disconnect();
        Assert.Equal((null, false), (RoomClient.Room, RoomClient.IsOffline));
    }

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

        Assert.Equal(["connected ConnectedToMaster False", "joined Joined True", "left ConnectedToMaster False", "gone Disconnected False"], heard);
    }
}
