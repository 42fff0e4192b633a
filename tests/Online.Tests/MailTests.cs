using Servers.Game;
using Servers.Sdk;
using Zarn;

namespace QX4.Tests.Online;

public sealed class MailTests : GroupFixture
{
    static MailHandler Store => MailHandler.Inst;

    static SysMailHandler Mail => SysMailHandler.Inst;

    static List<string> Titles => Mail.Mails.ConvertAll(mail => mail.Title);

    [Fact]
    public void WhatThePlayerDoesWithMailOutlivesARestart()
    {
        SignIn(SendMail("read", ""), SendMail("reward", """{"Gold":500}"""), SendMail("new", ""));
        Until(() => Mail.Mails.Count == 3);
        Assert.Equal(3, Mail.MailsCnt);

        var read = Find("read");
        Mail.Read(read);
        var received = 0;
        Mail.Receive(Find("reward"), () => received++);
        Until(() => received == 1);
        Assert.Equal((1, 1500), (Mail.MailsCnt, Accounts.With(world => world.Players.Single().Gold)));
        Mail.DeleteAll();
        Mail.UpdateSyncMailResult(new JsonRPCResult($$"""{"SysMails":[{"id":{{read.id}},"Title":"read"}]}""")); // asked for before
        Assert.Equal(["new"], Titles);

        Restart();
        Assert.Equal(["new"], Titles);
        Sync();
        Assert.Equal(["new"], Titles);
    }

    [Fact]
    public void AllRewardsAreClaimedAtOnceExceptThoseThatTheServerRefuses()
    {
        SignIn(SendMail("a", """{"Gold":1}"""), SendMail("b", """{"Diamond":1}"""));
        Until(() => Mail.Mails.Count == 2);
        Accounts.With(world => world.Players.Single().Mails.Find(mail => mail.Title == "a")!.ReceiveStatus = 0);
        Mail.ReceiveAll();
        Until(() => Find("b").ReceiveStatus == (int)MailReceiveStatus.Receive);
        Assert.Equal((int)MailReceiveStatus.UnReceive, Find("a").ReceiveStatus);
        Sync();
        Assert.Equal((int)MailReceiveStatus.None, Find("a").ReceiveStatus);
    }

    [Fact]
    public void ADamagedFileIsSetAsideAndFetchedAgain()
    {
        SignIn(SendMail("mail", ""));
        Until(() => Mail.Mails.Count == 1);
        var path = Store.SystemFilePath();
        foreach (var damage in (string[])["{\"SysMailList\":[{\"id\":", "{\"SysMailList\":[null]}", "[]", ""])
        {
            File.WriteAllText(path, damage);
            Restart();
            Assert.Empty(Mail.Mails);
            Sync();
            Assert.Equal(["mail"], Titles);
            Assert.Equal(damage, File.ReadAllText($"{path}.damaged"));
        }
    }

    [Fact]
    public void EachTeamsRecordsStayApart()
    {
        SignIn(world =>
        {
            foreach (var id in (int[])[51, 52])
            {
                var team = new Team(id, $"Team {id}", id * 10);
                team.Mails.AddRange(new(++world.LastId, "Ben", 0, "before", "", 99, id, 8), new(++world.LastId, "Ben", 0, $"mail of {id}", "", 100, id, 8));
                team.Logs.Add(new(++world.LastId, $"log of {id}", 100));
                world.Teams.Add(team);
            }
        });
        foreach (var (id, other) in (ValueTuple<int, int>[])[(51, 52), (52, 51), (51, 52)])
        {
            Accounts.With(world => world.Teams.Find(team => team.Id == other)!.Members.Remove(Player));
            Accounts.With(world => world.Teams.Find(team => team.Id == id)!.Members[Player] = 100);
            Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
            Until(() => TeamMailHandler.Inst.Mails.Exists(mail => mail.Title == $"mail of {id}") && TeamLogHandler.Inst.Logs.Exists(log => log.Content == $"log of {id}"));
            Assert.Equal((1, 1), (TeamMailHandler.Inst.Mails.Count, TeamLogHandler.Inst.Logs.Count));
        }

        Accounts.With(world => world.Teams.RemoveAll(team => team.Id == 51));
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Until(() => TeamMailHandler.Inst.Mails.Count == 0);
    }

    [Fact]
    public void AMalformedReplyChangesNothing()
    {
        SignIn(SendMail("mail", ""));
        Until(() => Mail.Mails.Count == 1);
        foreach (var reply in (string[])["""{"SysMailStatus":7,"SysMails":[{"id":99}]}""", """{"SysMails":[{"id":99},5]}"""])
            Assert.Throws<InvalidDataException>(() => Mail.UpdateSyncMailResult(new JsonRPCResult(reply)));
        Assert.Equal(["mail"], Titles);

        Mail.UpdateSyncMailResult(new JsonRPCResult("""{"SysMails":[{"id":99,"Title":"once"},{"id":99,"Title":"twice"}]}"""));
        Assert.Equal(["mail", "once"], Titles.Order());
    }

    [Fact]
    public void OnlyTheNewestRecordsAreKeptAndNoneIsAskedForAgain()
    {
        var store = new ZarnMail { SysMailList = [.. Enumerable.Range(1, 501).Select(id => new SysMail { id = id, CreateAt = 1000 - id })] };
        store.Write2File("mails.json");
        Assert.Equal((500, 1, 501), (store.SysMailList.Count, store.SysMailList[0].id, store.SysMailLocalMaxId));
        Assert.DoesNotContain(store.SysMailList, mail => mail.id == 501);
    }

    [Theory]
    [InlineData("""[3,1,250.5,"2","gold",0,7,1700000000000]""", "3 1 250 2 gold 0 7 1700000000000")]
    [InlineData("[1,99999999999]", "1 0 0 0  0 0 0")]
    [InlineData("{}", "0 0 0 0  0 0 0")]
    public void AReportsFiguresAreReadWhateverTheyAre(string detail, string expected)
    {
        var report = new BattleReportDetailParser(detail);
        Assert.Equal(expected, $"{report.KillCount} {report.DestroyCount} {report.Damage} {report.Cause} {report.Reward} {report.PassiveAct} {report.CauseParam} {report.Timestamp}");
    }

    static SysMail Find(string title) => Mail.Mails.Single(mail => mail.Title == title);

    static Action<World> SendMail(string title, string attachment) =>
        world => world.Players.Single().Mails.Add(new(++world.LastId, title, "", attachment, Player, world.LastId));

    void SignIn(params Action<World>[] prepare)
    {
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Accounts.With(world =>
        {
            world.Players.Single().Mails.Clear();
            foreach (var change in prepare) change(world);
            return true;
        });
        LogIn();
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        AwaitUpdate(Restart); // a new handler begins with a sync
    }

    static void Restart()
    {
        foreach (var handler in (SceneBehaviour[])[Store, Mail, TeamMailHandler.Inst, BattleReportHandler.Inst, TeamLogHandler.Inst, TeamDiplomacyLogHandler.Inst, WarLogHandler.Inst])
            Engine.DestroyNow(handler);
        new WorldObject("Mail").AddComponent<MailHandler>();
    }

    static void Sync() => AwaitUpdate(Mail.SyncMail);

    /// <summary>Waits for the reply to a sync.</summary>
    static void AwaitUpdate(Action sync)
    {
        var told = 0;
        void Count() => told++;
        Messenger.AddListener(MessengerName.MSG_SysMailUpdate, Count);
        sync();
        Until(() => told > 0);
        Messenger.RemoveListener(MessengerName.MSG_SysMailUpdate, Count);
    }
}
