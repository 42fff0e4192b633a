using Servers.Game;
using Servers.Sdk;
using Zarn;

namespace QX4.Tests.Online;

/// <summary>The mail page of the real client.</summary>
public sealed class MailPageTests : GroupFixture
{
    static LuaPage Page => (LuaPage)PageMgr.GetExistedPage("MailPage")!;

    static Transform Records => Page.Find("List").Find("View/Content")!;

    static string[] Titles => [.. Records.WorldObject.GetComponentsInChildren<CustomText>().Select(title => title.text)];

    static string Words => Page.Find("Reader").Find("View/Content")!.GetComponent<Text>()!.text;

    int Gold => Accounts.With(world => world.Players.Single().Gold);

    /// <summary>The server may give the reward though its answer is lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARewardIsClaimedOnce(bool isAnswerLost)
    {
        SignIn((_, player) => player.Mails.Add(new(1, "gift", "<b>Yours</b>", """{"Gold":500}""", Player, 1)));
        Until(() => Titles is ["gift"] && Tab(0).Find("Unread")!.WorldObject.ActiveSelf);
        Tap(Records.Child(0));
        Assert.Equal("<b>Yours</b>", Words);
        if (isAnswerLost) Accounts.Faults.Next("MailLogic:ReceiveSysMailReward", new Fault.DoneButNotAnswered());
        var claim = Page.Find("Claim");
        Tap(claim);
        Until(() => Gold == 1500);
        if (isAnswerLost)
        {
            Until(() => PageHelperProxy.InputEnabled);
            SysMailHandler.Inst.SyncMail();
        }

        Until(() => !claim.WorldObject.ActiveSelf && !Tab(0).Find("Unread")!.WorldObject.ActiveSelf);
        Tap(Page.Find("Delete"));
        Until(() => Titles.Length == 0);
        Assert.Equal(1500, Gold);
    }

    [Fact]
    public void AClaimedRewardDoesNotComeBackWithAnOlderReply()
    {
        SignIn((_, player) => player.Mails.Add(new(1, "gift", "Yours", """{"Gold":500}""", Player, 1)));
        Until(() => Titles is ["gift"]);
        var answer = new TaskCompletionSource();
        Accounts.Faults.Next("MailLogic:SyncSysMail", new Fault.LateAnswer(answer.Task));
        SysMailHandler.Inst.SyncMail();
        Until(() => Accounts.Faults.HaveStruck("MailLogic:SyncSysMail"));
        SysMailHandler.Inst.ReceiveAll();
        Until(() => SysMailHandler.Inst.MailsCnt == 0);
        answer.SetResult();
        Idle(300);
        Assert.Equal(0, SysMailHandler.Inst.MailsCnt);
    }

    [Fact]
    public void EveryKindOfMailHasItsTab()
    {
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        SignIn((world, player) =>
        {
            var team = new Team(51, "Eagles", 510) { Members = { [Player] = 1 } };
            team.Mails.Add(new(1, "Ben", 1, "<b>Tonight</b>", "At eight", 100, 51, 8));
            team.Logs.Add(new(2, "Ben joined", 100));
            team.DiplomacyLogs.Add(new(3, "Peace with the Owls", 100));
            world.Teams.Add(team);
            player.Reports.Add(new(4, (int)Zarn.QX4.GameMode.NEXO_VER_4V4, 1, """[3,0,250,0,"{\"Gold\":90}",0,0,1]""", 100, 0, Player, 0));
            player.WarLogs.Add(new(5, "Port Amber has fallen", int.MaxValue));
        });
        foreach (var (tab, title, text) in (ValueTuple<int, string, string>[])
            [(1, "<b>Tonight</b>", "At eight"), (2, "Team fight · Victory", "Kills: 3\nDamage: 250"), (3, "Ben joined", "Ben joined"), (4, "Peace with the Owls", "Peace with the Owls"), (5, "Port Amber has fallen", "Port Amber has fallen")])
        {
            Tab(tab).GetComponent<Toggle>()!.IsChecked = true;
            Until(() => Titles is [var first] && first == title);
            Tap(Records.Child(0));
            Assert.Equal(text, Words);
            Tap(Page.Find("Delete"));
            Until(() => Titles.Length == 0);
        }
    }

    /// <summary>Nobody opens thirty reports one by one.</summary>
    [Theory]
    [InlineData("luaPageMgr:Hide('MailPage')")]
    [InlineData("local page = luaPageMgr:GetPage('MailPage') page:OnIsChosenChanged(page.model.Tabs[1], true)")]
    public void ReportsCountAsReadOnceTheyWereListed(string leave)
    {
        SignIn((_, player) => player.Reports.AddRange(Enumerable.Range(1, 3).Select(id => new Report(id, 103, 1, "[]", 100, 0, Player, 0))));
        Until(() => BattleReportHandler.Inst.MailsCnt == 3);
        Tab(1).GetComponent<Toggle>()!.IsChecked = true;
        Until(() => Titles.Length == 3);
        Assert.Equal(3, BattleReportHandler.Inst.MailsCnt);
        Run(leave);
        Until(() => BattleReportHandler.Inst.MailsCnt == 0);
    }

    static Transform Tab(int place) => Page.Find("Tabs").Child(place);

    static void Tap(Transform button) => button.GetComponent<Button>()!.OnSubmit();

    void SignIn(Action<World, Player> prepare)
    {
        Accounts.With(world =>
        {
            world.Players.Single().Mails.Clear();
            prepare(world, world.Players.Single());
            return true;
        });
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        LogIn();
        Run("luaPageMgr:ShowBasePage('MailPage')");
        Until(() => Page.IsFinishedBringIn);
    }
}
