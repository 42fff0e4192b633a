using Servers.Realtime;
using Zarn;
using Zarn.Realtime;

namespace QX4.Tests.Online;

public sealed class MessageTests : GroupFixture
{
    const int Friend = 8;
    const int Conversation = 77;

    static IMMgr Messages => IMMgr.Inst;

    static List<Message> Held => Messages.AllMsgs.GetValueOrDefault(Conversation) ?? [];

    static int Unread => Convert.ToInt32(LunoEnvManager.Inst.Env.Run($"return LuaIMMgr.UnreadMsgCount[{Conversation}]")[0]);

    [Fact]
    public void MessagesArriveOnceAndOutliveARestart()
    {
        SignIn(lines: 0);
        var friend = Puppet(Friend);
        for (var i = 1; i <= 3; i++) Send(friend, "SendMsg", new { convId = Conversation, data = $$"""{"c":"{{i}}"}""" });
        Until(() => Held.Count == 3);
        Assert.Equal((3, "3", Friend), (Unread, Held[2].MsgDict!["c"], Held[2].SenderId));

        // What is written while the line is down arrives after the reconnect.
        Server.Drop(Player);
        Send(friend, "SendMsg", new { convId = Conversation, data = "{}" });
        Until(() => Held.Count == 4);

        Restart();
        Assert.Equal((4, 4), (Held.Count, Unread));
        Messages.ReadConv(Conversation);
        Restart();
        Assert.Equal((4, 0), (Held.Count, Unread));
    }

    [Fact]
    public void ScrollingBackLoadsOldMessagesWithoutCountingThem()
    {
        SignIn(lines: 120);
        Until(() => Held.Count == 50);
        Assert.Equal(50, Unread);
        while (Messages.GetMinMsgId(Conversation) < Held[0].id)
        {
            var count = Held.Count;
            Messages.LoadLocalMsg(Conversation, Held[0].id);
            Until(() => Held.Count > count);
        }

        Assert.Equal((120, 50), (Held.Count, Unread));
        Assert.Equal(Enumerable.Range(1, 120).Select(id => (long)id), Held.Select(message => message.id));
    }

    /// <summary>The server sends only the last 50 of those that were missed, and the file keeps 500.</summary>
    [Theory]
    [InlineData(100, 110)]
    [InlineData(700, 710)]
    public void AllMissedMessagesAreThere(int missed, int all)
    {
        SignIn(lines: 10);
        Until(() => Held.Count == 10);
        Accounts.With(world => world.Conversations[Conversation] = [.. Enumerable.Range(1, 10 + missed).Select(id => new ConversationLine(id, Friend, "{}", id))]);
        Restart();
        Until(() => Held is [.., var newest] && newest.id == all);
        Messages.LoadLocalMsg(Conversation, long.MaxValue);
        while (Held[0].id > 1)
        {
            var oldest = Held[0].id;
            Messages.LoadLocalMsg(Conversation, oldest);
            Until(() => Held[0].id < oldest);
        }

        Assert.Equal(Enumerable.Range(1, all).Select(id => (long)id), Held.Select(message => message.id));
    }

    [Fact]
    public void AFullDiskHidesNoMessages()
    {
        SignIn(lines: 0);
        var path = LocalFiles.PathOf($"im_record_{Player}_{Conversation}.json");
        File.Delete(path);
        Directory.CreateDirectory(path); // so nothing can be written there
        var friend = Puppet(Friend);
        for (var i = 1; i <= 2; i++)
        {
            Send(friend, "SendMsg", new { convId = Conversation, data = "{}" });
            Until(() => Held.Count == i);
        }

        Assert.Equal(2, Unread);
        Directory.Delete(path);
        Send(friend, "SendMsg", new { convId = Conversation, data = "{}" });
        Until(() => Held.Count == 3);
        Restart();
        Assert.Equal(3, Held.Count);
    }

    [Fact]
    public void ADamagedFileDoesNotKeepThePlayerOut()
    {
        SignIn(lines: 5);
        Until(() => Held.Count == 5);
        var path = LocalFiles.PathOf($"im_record_{Player}_{Conversation}.json");
        File.WriteAllText(path, "{\"MsgList\":[{");
        Restart();
        Until(() => Held.Count == 5);
    }

    void SignIn(int lines)
    {
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Accounts.With(world =>
        {
            world.Players.Single().Friends[Friend] = Conversation;
            world.Players.Add(new(Friend, "Ben", 0) { Friends = { [Player] = Conversation } });
            return world.Conversations[Conversation] = [.. Enumerable.Range(1, lines).Select(id => new ConversationLine(id, Friend, "{}", id))];
        });
        Run($"ProfileMgr.FriendSysProfile.ConvIdsJson = '[{Conversation}]'");
        LogIn();
    }

    static void Restart()
    {
        Messages.Logout();
        Messages.Init();
        Messages.SyncAllMsg();
    }
}
