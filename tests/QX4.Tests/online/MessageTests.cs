/*
 * Exchanges messages with a scripted friend and checks that the client receives them once, counts
 * the unread ones, keeps them over a restart and pages back through old ones. SignIn must come
 * first, as it puts the friendship and the old lines into the server's world before the channel
 * opens. Messages arrive asynchronously, so tests wait on Held, the client's list, before they
 * compare Unread, which is counted on the Lua side.
 */
using Servers.Realtime;
using Zarn;
using Zarn.Realtime;

namespace QX4.Tests.Online;

public sealed class MessageTests : GroupFixture
{
    const int Friend = 8;
    const int Conversation = 77;

    static IMMgr Messages => IMMgr.Inst;

    /// <summary>
    /// Gives an empty list while the conversation is unknown, so that a test can poll the count
    /// from the start.
    /// </summary>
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
        // Four and not eight: the messages held before the restart and those synchronised after it
        // are not doubled. The unread count survives too, as does the 0 after ReadConv below.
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

    [Fact]
    public void ADamagedFileDoesNotKeepThePlayerOut()
    {
        SignIn(lines: 5);
        Until(() => Held.Count == 5);
        var path = LocalFiles.PathOf($"im_record_{Player}_{Conversation}.json");
        // The JSON breaks off in the middle, yet all five lines must be there again after the
        // restart.
        File.WriteAllText(path, "{\"MsgList\":[{");
        Restart();
        Until(() => Held.Count == 5);
    }

    void SignIn(int lines)
    {
        UseGameContext();
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Accounts.With(world =>
        {
            // Single throws unless the world holds exactly one player, so this must run before the
            // friend is added. Each side gets the other as a friend with the same conversation.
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
