/*
 * Drives the group and team pages through Lua and presses their buttons, while puppets play the
 * other players and the server is told to fail, delay or drop. A test logs in, arms a fault for a
 * command, acts on the page, and then waits until client and server agree. JoinAGroup brings the
 * player into a puppet's group, FaultOf turns the words of the test data into faults, and Press
 * submits a button by name. Faults must be armed before the action that sends their command.
 */
using Servers.Realtime;
using Servers.Sdk;
using UIBinding;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Online;

/// <summary>The pages for groups and teams, on servers that fail.</summary>
public sealed class GroupPageTests : GroupFixture
{
    const int Leader = 8;

    public GroupPageTests()
    {
        TextBinding.I18NModifier = LanguageManager.GetValue;
        // The language table has to be loaded before a test opens a page, since bound texts are
        // looked up in it.
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
    }

    /// <summary>Whatever goes wrong, the player can go on and in the end has his group.</summary>
    [Theory]
    [InlineData("createGroup", "silent")]
    [InlineData("createGroup", "garbage")]
    [InlineData("createGroup", "lost")]
    [InlineData("createGroup", "closed")]
    [InlineData("createGroup", "refused")]
    [InlineData("SubscribeGroup", "silent")]
    [InlineData("BroadcastToChannel", "garbage")]
    public void AFaultOfTheServerLeavesTheGroupPageUsable(string command, string how)
    {
        LogIn();
        // A short wait for answers, so that the silent cases give up soon and the button can be
        // pressed again well within the minute.
        RealtimeMgr.AnswerSeconds = 0.5f;
        Accounts.Faults.Next(command, FaultOf(how));
        Run("luaPageMgr:ShowPopPage('GroupPage')");
        PressUntil("FoundGroup", () => GroupMgr.Inst.InGroup);
        // The group can exist before the page is ready. Leaving starts when the input is free and
        // the model allows it.
        Until(() => PageHelperProxy.InputEnabled && (bool)Run("return luaPageMgr:GetPage('GroupPage').model.CanGo == true")!);
        PressUntil("Leave", () => !GroupMgr.Inst.InGroup); // the line may still be coming back

        static void PressUntil(string button, Func<bool> isDone)
        {
            // The condition is checked before each press, so a button isn't pressed once its goal
            // is reached. Repeating is needed because the fault may swallow the first press.
            for (var end = DateTime.UtcNow.AddSeconds(60); !isDone(); Idle(100))
            {
                Assert.True(DateTime.UtcNow < end, $"{button} came to nothing.");
                Press("GroupPage", button);
            }
        }
    }

    [Fact]
    public void AMemberBringsPlanesForTheLeadersNewChoiceAndInheritsTheGroup()
    {
        LogIn();
        var leader = JoinAGroup();

        // The result is dropped on purpose: the call clears the record of what joining sent, so
        // that the Single below counts just the answer to the leader's new choice.
        Received();
        Send(leader, "updateGroupProperty", new { groupProperty = new { gameMode = (int)GameMode.NEXO_ACT_MELEE } });
        Until(() => Server.Received.Any(received => received == (Player, "updateActorProperty")));
        // The server having the command isn't enough. The client's own copy of the group must show
        // the new mode as well.
        Until(() => GroupMgr.Inst.CurrentGroup!.ActorProperties[$"{Player}"].GetInt(CloudMsgKey.GameMode) == (int)GameMode.NEXO_ACT_MELEE);
        Assert.Single(Received(), "updateActorProperty");
        Assert.False(((LuaPage)PageMgr.GetExistedPage("GroupPage")!).Find("PreviousBattle").WorldObject.ActiveInScene); // the leader's

        // Shortens the time after which a missing player is given up, so that the lead soon passes
        // to the player.
        Accounts.Realtime.AbsenceSeconds = 0.1;
        Server.Drop(Leader); // for good
        Until(() => GroupMgr.Inst.IsMasterUser());
        var visitor = Puppet(Leader + 1);
        // Key 7 carries the creator's name, as in JoinAGroup. A visitor who finds the player's
        // alias there proves that the heir has announced the group under his own name.
        Until(() => Finish(Task.Run(() => visitor.Ok("SubscribeGroup", new { lobby = "lobby" })))["groups"]![0]!["declarInfo"]!["7"]!.ToString() == ProfileProxyCache.UserProfile_UserAlias);
        // This button was hidden while the puppet led. Now it must work and change the mode for
        // the group.
        Press("GroupPage", "PreviousBattle");
        Until(() => GroupMgr.Inst.CurrentGroup!.GameMode == GameMode.NEXO_ACT_SC);
    }

    /// <summary>The requests go on without the page.</summary>
    [Fact]
    public void WhoClosesThePageWhileMovingToAnotherSeatStaysInTheGroup()
    {
        LogIn();
        JoinAGroup();
        var until = new TaskCompletionSource();
        // Changing seats first leaves the group. Holding that answer opens a gap in which the page
        // can be closed before the rest of the move is sent.
        Accounts.Faults.Next("leaveGroup", new Fault.Delay(until.Task));
        Until(() => (bool)Run("return luaPageMgr:GetPage('GroupPage').model.CanGo == true")!);
        Press("GroupPage", "GroupSeat_5");
        Until(() => Accounts.Faults.HaveStruck("leaveGroup"));
        Run("luaPageMgr:GetPage('GroupPage').Host:OnTapClose()");
        // Gives the closing time to take effect before the answer is let through; otherwise the
        // move might finish with the page still open.
        Idle(100);
        until.SetResult();
        // CurrentGroup may be null between leaving and coming back, which merely keeps the wait
        // going.
        Until(() => GroupMgr.Inst.CurrentGroup?.ActorProperties[$"{Player}"].GetInt(CloudMsgKey.DisplayPosition) == 5);
    }

    [Fact]
    public void NobodyIsAnEnemyInACampaign()
    {
        LogIn();
        var leader = JoinAGroup();
        Until(() => (bool)Run("return luaPageMgr:GetPage('GroupPage').model.CanGo == true")!);
        Press("GroupPage", "GroupSeat_1");
        // An enemy must be seen first. Without this the later wait for none could pass before the
        // campaign was even chosen.
        Until(() => HasEnemies());
        Send(leader, "updateGroupProperty", new { groupProperty = new { gameMode = (int)GameMode.NEXO_ESCORTAIRBUS } });
        Until(() => !HasEnemies());

        // Seats may not be filled in yet, hence the empty table, and a seat without an id has no
        // player to judge.
        static bool HasEnemies() => (bool)Run("for _, seat in ipairs(luaPageMgr:GetPage('GroupPage').model.Seats or {}) do if seat.id and seat.Color == 'enemy' then return true end end return false")!;
    }

    /// <summary>What the player chooses in the hangar reaches his group, also during a search or while the line is down.</summary>
    [Fact]
    public void AMemberInTheHangarBringsWhatTheBattleNeeds()
    {
        LogIn();
        // The search must last until the plane is changed, and the delay on the next line must
        // keep the line down until the second plane is chosen.
        Server.MatchSeconds = 100;
        Channel.ReconnectDelay = 1000;
        var leader = JoinAGroup();
        // From here on the page is closed, so what reaches the group can't depend on it.
        Run("luaPageMgr:GetPage('GroupPage').Host:OnTapClose()");
        Run("require('battle.Flight').depart(CS.Zarn.QX4.GameMode.SURVIVAL)"); // which would take him out of the group
        Press("ConfirmPage", "Left");
        Send(leader, "updateGroupProperty", new { groupProperty = new { gameMode = (int)GameMode.NEXO_ESCORTAIRBUS } });
        // The new mode needs wing planes, which the player's properties lack until the client has
        // answered the leader's change.
        Until(() => Own(CloudMsgKey.WingPlanes) != null);

        Send(leader, "startMatch", new { });
        Until(() => GroupMgr.Inst.CurrentGroup!.IsMatching);
        Choose(202);
        // Just the first plane is compared; further ones may follow it.
        Until(() => Own(CloudMsgKey.PlaneIds) is [202L, ..]);

        Server.Drop(Player);
        Until(() => !GroupMgr.Inst.InGroup);
        // Chosen while there is no group. Own gives null until the player is back, and then 201
        // must have come along in place of 202.
        Choose(201);
        Until(() => Own(CloudMsgKey.PlaneIds) is [201L, ..]);

        // Gives null for a missing group, a missing key or a value that is no list, so the waits
        // above simply go on.
        static List<object?>? Own(byte key) => GroupMgr.Inst.CurrentGroup?.ActorProperties[$"{Player}"].GetValueOrDefault($"{key}") as List<object?>;
        static void Choose(int plane) => Run($"SelectPlaneManager:Select({plane}) require('core.GroupLoadout').bring()");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClosingThePageCallsAQuickBattleOff(bool isAnswerLate)
    {
        LogIn();
        Run("luaPageMgr:ShowPopPage('GroupPage')");
        Until(() => (bool)Run("return luaPageMgr:GetPage('GroupPage').model.CanAsk == true")!);
        var hold = new TaskCompletionSource();
        if (isAnswerLate) Accounts.Faults.Next("createGroup", new Fault.Delay(hold.Task));
        Press("GroupPage", "QuickBattle");
        // Picks the moment of closing. With a late answer the client doesn't know its group yet
        // when the page closes; otherwise the search is already running and the input is free.
        Until(() => isAnswerLate ? Accounts.Faults.HaveStruck("createGroup") : GroupMgr.Inst.CurrentGroup is { IsMatching: true } && PageHelperProxy.InputEnabled);
        Idle(100);
        Run("luaPageMgr:GetPage('GroupPage').Host:OnTapClose()");
        // Releases the held answer. In the other case nothing waits for it and this has no effect.
        hold.SetResult();
        Until(() => Server.Received.Any(received => received.Command == "leaveGroup") && !GroupMgr.Inst.InGroup);
        // Leaving alone isn't enough: the search has to be cancelled too, even if it was still to
        // begin when the page closed.
        Assert.Contains("cancelMatch", Received());
    }

    [Theory]
    [InlineData("TeamLogic:ListTeams", "garbage")]
    [InlineData("TeamLogic:CreateTeam", "garbage")]
    [InlineData("TeamLogic:CreateTeam", "refused")]
    [InlineData("TeamLogic:CreateTeam", "lost")]
    public void AFaultOfTheServerLeavesTheTeamPageUsable(string method, string how)
    {
        LogIn();
        Accounts.Faults.Next(method, FaultOf(how));
        Run("luaPageMgr:ShowPopPage('TeamPage')");
        // The name is written anew before each press, as a failed try may have changed the field.
        // In the lost case the team already exists on the server after the first press, and the
        // client must still come to know its id.
        for (var end = DateTime.UtcNow.AddSeconds(60); ProfileProxyCache.TeamProfile_TeamId == 0; Idle(100))
        {
            Assert.True(DateTime.UtcNow < end, "No team could be founded.");
            Run("luaPageMgr:GetPage('TeamPage').model.NewName = 'Owls'");
            Press("TeamPage", "Found");
        }

        // Founding a team isn't the end of it: the page must also be ready for the next request,
        // whichever call failed.
        Until(() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk == true")!);
    }

    /// <summary>The player keeps the text, and sends it again.</summary>
    [Fact]
    public void ALetterWhoseAnswerIsLostReachesTheTeamOnce()
    {
        Accounts.With(world =>
        {
            world.Teams.Add(new(51, "Owls", ConvId: 1) { Members = { [Player] = 1 } });
            return 0;
        });
        // Fetched after the team was put into the world and before the page opens, so that the
        // client knows the player as a member.
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        LogIn();
        Run("luaPageMgr:ShowPopPage('TeamPage')");
        Until(CanAsk);
        Run("local model = luaPageMgr:GetPage('TeamPage').model model.Subject, model.Letter = 'Tonight', 'At eight'");
        Accounts.Faults.Next("TeamLogic:SendMail", new Fault.DoneButNotAnswered());
        // The first press stores the letter but gets no answer, so the text stays and is sent
        // again. The field becomes empty once a sending is confirmed, and by then the team must
        // hold one mail, not two.
        Until(() =>
        {
            if (CanAsk()) Press("TeamPage", "Send");
            return Run("return luaPageMgr:GetPage('TeamPage').model.Letter") is "";
        });
        Assert.Single(Accounts.With(world => world.Teams.Single().Mails));

        static bool CanAsk() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk == true")!;
    }

    [Fact]
    public void ARefusedListOfTeamsIsNotAskedForAgainAndAgain()
    {
        LogIn();
        // More refusals than a well-behaved page uses up. If it kept asking, all four would be
        // gone within the idle time and HaveStruck would be true.
        for (var i = 0; i < 4; i++) Accounts.Faults.Next("TeamLogic:ListTeams", FaultOf("refused"));
        Run("luaPageMgr:ShowPopPage('TeamPage')");
        Idle(1500);
        Assert.False(Accounts.Faults.HaveStruck("TeamLogic:ListTeams"));
        Assert.Equal(true, Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk"));
    }

    [Fact]
    public void TheTeamPageCountsWhoJoinsAndOneEscapeClosesIt()
    {
        var hands = new ManualInput();
        Input.Source = hands;
        LogIn();
        Run("luaPageMgr:ShowPopPage('TeamPage')");
        Until(() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk == true")!);
        Run("luaPageMgr:GetPage('TeamPage').model.NewName = 'Owls'");
        Press("TeamPage", "Found");
        Until(() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.Members == 1")!);

        // The second one joins while the page waits for the list with the first.
        var hold = new TaskCompletionSource();
        // The server makes up this list at once, with two members, and holds back the answer.
        Accounts.Faults.Next("TeamLogic:ListTeams", new Fault.LateAnswer(hold.Task));
        Join(Leader);
        Until(() => Accounts.Faults.HaveStruck("TeamLogic:ListTeams"));
        Join(Leader + 1);
        Idle(300);
        // The released list is out of date, for it counts two. Three can show only if the second
        // push, which came during the wait, leads to another request.
        hold.SetResult();
        Until(() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.Members == 3")!);

        hands.Press(Key.Escape);
        Until(() => !PageMgr.IsPageActive("TeamPage"));

        void Join(int player)
        {
            // The member is added before the push, so a list fetched because of the push already
            // contains him.
            Accounts.With(world => world.Teams.Single().Members[player] = 1);
            Server.Push(Player, "SyncTeam", null);
        }
    }

    /// <summary>With the list of the shipped package. What is written while a letter is on its way is the next one.</summary>
    [Fact]
    public void OthersReadMaskedWordsAndTheNextLetterStays()
    {
        LogIn();
        Run("luaPageMgr:ShowPopPage('TeamPage')");
        Wait();
        Set("NewName", "Holy shit");
        Press("TeamPage", "Found");
        Until(() => ProfileProxyCache.TeamProfile_TeamName == "Holy ****");
        Wait();
        Set("Letter", "shit, let's hit them");
        Press("TeamPage", "Send");
        // Follows the press directly, while the first letter is under way. Its confirmation must
        // not empty the field, which now holds other text.
        Set("Letter", "And now");
        Wait();
        Assert.Equal("****, let's hit them", Accounts.With(world => world.Teams.Single().Mails.Single().Content));
        Assert.Equal("And now", Run("return luaPageMgr:GetPage('TeamPage').model.Letter"));

        Run("luaPageMgr:ShowPopPage('GroupPage')");
        Press("GroupPage", "FoundGroup");
        Until(() => GroupMgr.Inst.InGroup);
        var heard = "";
        GroupMgr.OnChatEvent += (_, text) => heard = text;
        Run("local page = luaPageMgr:GetPage('GroupPage') page.model.Line = 'bullshit!' page:Say()");
        // The mask keeps the length of the word and the punctuation: eight letters become eight
        // asterisks, as four became four above.
        Until(() => heard == "********!");

        static void Set(string field, string text) => Run($"luaPageMgr:GetPage('TeamPage').model.{field} = \"{text}\"");
        static void Wait() => Until(() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk == true")!);
    }

    /// <summary>Enter ends a line, and the next letters go on without a click.</summary>
    [Fact]
    public void WhoWritesWithTheKeyboardNeedsNoMouseAfterEnter()
    {
        var hands = new ManualInput();
        Input.Source = hands;
        LogIn();
        Run("luaPageMgr:ShowPopPage('GroupPage')");
        Press("GroupPage", "FoundGroup");
        Until(() => GroupMgr.Inst.InGroup && PageHelperProxy.InputEnabled);
        var heard = new List<string>();
        GroupMgr.OnChatEvent += (_, text) => heard.Add(text);
        // The line is selected once for all three messages; if Enter took the focus away, the
        // second would go nowhere.
        Run("luaPageMgr:GetPage('GroupPage').Host:Part('ChatLine', CS.OrrinEngine.InputField):Select()");
        Engine.Step();
        foreach (var words in (string[])["one", "two", "three"]) Write(words);
        Until(() => heard.Count == 3);
        Assert.Equal(["one", "two", "three"], heard);

        Run("luaPageMgr:HideAllPopPage() luaPageMgr:ShowPopPage('TeamPage')");
        Until(() => (bool)Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk == true")!);
        Run("luaPageMgr:GetPage('TeamPage').Host:Part('NewName', CS.OrrinEngine.InputField):Select()");
        Engine.Step();
        // The field must refuse the empty name and keep the focus, or the name typed next would be
        // lost.
        Write(""); // a team needs a name
        Write("Owls");
        Until(() => ProfileProxyCache.TeamProfile_TeamName == "Owls" && (bool)Run("return luaPageMgr:GetPage('TeamPage').model.CanAsk == true")!);
        Run("luaPageMgr:GetPage('TeamPage').Host:Part('Subject', CS.OrrinEngine.InputField):Select()");
        Engine.Step();
        Write("Tonight");
        // No field is selected in between: Enter in the subject has to move the focus on to the
        // letter.
        Write("At eight"); // in a letter Enter begins a new line
        Assert.Equal("At eight\n", Run("return luaPageMgr:GetPage('TeamPage').model.Letter"));

        // Press and release fall into separate frames, so the next Enter counts as a new press and
        // not as a key still held.
        void Write(string words)
        {
            hands.Type(words);
            hands.Press(Key.Enter);
            Engine.Step();
            hands.Release(Key.Enter);
            Engine.Step();
        }
    }

    /// <summary>After a campaign the two found a group anew.</summary>
    [Fact]
    public void TheChatStaysWhileTheSamePlayersMeetAgain()
    {
        LogIn();
        var friend = JoinAGroup();
        Send(friend, "ChatInGroup", new { chat = new { n = "Ben", c = "hello" } });
        Until(() => Chat() == "Ben: hello");
        // Both leave as they would for a battle. The chat must outlast this, because the same two
        // meet again.
        Send(friend, "leaveGroup", new { forBattle = true });
        Finish(GroupMgr.Inst.LeftGroup());

        // Gives the player a group of his own, which Join needs, as it reads the id from
        // CurrentGroup.
        Finish(GroupMgr.Inst.GroupAutoMatch(null, GameMode.NEXO_VER_4V4, 2, TerrainName.HD));
        Join(friend, Leader);
        Assert.Equal("Ben: hello", Chat());
        Send(friend, "leaveGroup", new { forBattle = false });
        // Someone else joins after the friend has gone for good, and he must not see the old
        // lines.
        Join(Puppet(Leader + 1), Leader + 1);
        Assert.Equal("", Chat());

        static string? Chat() => Run("return require('chat.GroupChat').text()") as string;

        static void Join(RealtimePuppet player, int id)
        {
            // Key 6 carries the player's id. Contain finds him by it, so it must match the number
            // he logged in with.
            Send(player, "joinGroup", new { gid = GroupMgr.Inst.CurrentGroup!.Id, actorProperty = new Dictionary<string, object?> { ["6"] = $"{id}" } });
            Until(() => GroupMgr.Inst.CurrentGroup.Contain($"{id}"));
        }
    }

    /// <summary>Of a puppet, through the list of open groups.</summary>
    RealtimePuppet JoinAGroup()
    {
        var leader = Puppet(Leader);
        Send(leader, "createGroup", new
        {
            gid = "g",
            lobby = "lobby",
            host = "",
            gameMode = (int)GameMode.NEXO_VER_4V4,
            terrain = 1,
            gameVersion = "1",
            actorProperty = new Dictionary<string, object?> { ["6"] = $"{Leader}" },
            teamMatchLeague = false,
            roomLevel = 0,
        });
        Send(leader, "BroadcastToChannel", new { declarInfo = new Dictionary<string, string> { ["7"] = "Ben" } });
        Run("luaPageMgr:ShowPopPage('GroupPage')");
        Until(() => GroupMgr.Inst.DisplayGroups is [{ CreatorName: "Ben" }]);
        Press("GroupPage", "GroupRow_0");
        Until(() => GroupMgr.Inst.InGroup);
        return leader;
    }

    static Fault FaultOf(string how) => how switch
    {
        "silent" => new Fault.NoAnswer(),
        "garbage" => new Fault.Garbage(),
        "lost" => new Fault.DoneButNotAnswered(),
        "closed" => new Fault.Status(1011),
        _ => new Fault.Refuse(ErrorCode.PermissionDenied),
    };

    /// <summary>
    /// Submits the button directly, without a pointer, so the page must already exist.
    /// </summary>
    static void Press(string page, string button) => Run($"luaPageMgr:GetPage('{page}').Host:Part('{button}', CS.OrrinEngine.Button):OnSubmit()");
}
