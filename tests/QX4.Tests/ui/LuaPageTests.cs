using UIBinding;
using Zarn;
using Zarn.QX4;

namespace QX4.Tests.UI;

/// <summary>The game's own pages with their scripts, as the package has them.</summary>
public sealed class LuaPageTests : IDisposable
{
    readonly LogCapture log = new();

    public LuaPageTests()
    {
        Engine.Reset();
        (TextBinding.I18NModifier, PageMgr.PageLoader) = (LanguageManager.GetValue, Loader.UIPrefabLoader);
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        new WorldObject("Stand", new WorldObject("Hangar").Transform).AddComponent<RotatePlane>();
        LunoEnvManager.Inst.Init();
    }

    IEnumerable<string> Mistakes => log.Lines.Where(line => line.StartsWith("Error"));

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
    }

    [Theory]
    [InlineData("LoadingPage")]
    [InlineData("LoginPage")]
    [InlineData("MainPage")]
    [InlineData("SettingsPage")]
    [InlineData("FlightPage")]
    [InlineData("WeaponPage")]
    [InlineData("ShopPage")]
    [InlineData("GroupPage")]
    [InlineData("ChatPage")]
    [InlineData("TeamPage")]
    [InlineData("MailPage")]
    [InlineData("SamplePage")]
    public void EveryPageComesAndGoesWithoutAMistake(string name)
    {
        Run($"luaPageMgr:ShowBasePage('{name}')");
        Engine.StepFor(0.5f);
        Assert.True(PageMgr.CurrentBasePage!.IsFinishedBringIn);
        Run($"luaPageMgr:Hide('{name}')");
        Engine.StepFor(0.5f);
        Assert.False(PageMgr.IsPageActive(name));
        Assert.Empty(Mistakes);
    }

    /// <summary>A widget that scrolls or is laid out within a part moves with it.</summary>
    [Theory]
    [InlineData("LoginPage")]
    [InlineData("MainPage")]
    [InlineData("SettingsPage")]
    [InlineData("MailPage")]
    [InlineData("HUDPage")]
    public void NoButtonLiesUnderANotch(string name)
    {
        Host.SafeArea = new Rect(40, 0, Screen.Width - 40, Screen.Height);
        Run($"luaPageMgr:ShowBasePage('{name}')");
        Engine.StepFor(0.5f);
        var page = PageMgr.GetExistedPage(name)!;
        var width = ((RectTransform)page.Transform).Rect.Width;
        var buttons = page.WorldObject.GetComponentsInChildren<Selectable>();
        Assert.NotEmpty(buttons);
        foreach (var button in buttons)
        {
            var box = button.Transform.BoxIn(page.Transform).Split(' ').Select(int.Parse).ToArray();
            Assert.True(box[0] >= 85 && box[0] + box[2] <= width - 85, $"{button.Name} is at {box[0]} and {box[2]} wide.");
        }
    }

    [Fact]
    public void TheLoadingPageSaysWhomABattleStillWaitsFor()
    {
        Identifys.SetUserToken("token", "1");
        Run("luaPageMgr:ShowBasePage('LoadingPage')");
        var (room, page) = (Nexo.GameRoomMgr.Inst, (LuaPage)PageMgr.GetExistedPage("LoadingPage")!);
        room.ActorsProperties = [.. new[] { ("1", "Me"), ("2", "Ada"), ("3", "Ben") }.Select(actor =>
            new Dictionary<byte, object?> { [CloudMsgKey.UserId] = actor.Item1, [CloudMsgKey.NickName] = actor.Item2 })];
        Assert.Equal("Loading…", StatusWhen(own: false));
        Assert.Equal("Waiting for Ben…", StatusWhen(own: true));
        Assert.Empty(Mistakes);

        string StatusWhen(bool own)
        {
            room.UpdateLoadingState(new() { ["1"] = own, ["2"] = true, ["3"] = false });
            Engine.StepFor(0.2f);
            return page.Find("Status").GetComponent<Text>()!.text;
        }
    }

    /// <summary>Only where each pilot is a friend or an enemy.</summary>
    [Theory]
    [InlineData(GameMode.NEXO_VER_2V2, "1 2", "Ada | Ben")]
    [InlineData(GameMode.NEXO_ACT_MELEE, "1 2", "")]
    [InlineData(GameMode.NEXO_AirIntercept, "2 2", "")]
    public void TheLoadingPageShowsWhoFightsWhom(GameMode mode, string camps, string expected)
    {
        Run("luaPageMgr:ShowBasePage('LoadingPage')");
        var (room, page) = (Nexo.GameRoomMgr.Inst, (LuaPage)PageMgr.GetExistedPage("LoadingPage")!);
        (room.GameMode, room.MyCamp) = (mode, (Camp)(camps[0] - '0'));
        room.ActorsProperties = [.. new[] { "Ada", "Ben" }.Select((name, i) =>
            new Dictionary<byte, object?> { [CloudMsgKey.NickName] = name, [CloudMsgKey.Camp] = (byte)(camps[i * 2] - '0'), [CloudMsgKey.PlaneIds] = new[] { 101 } })];
        Run("luaPageMgr:GetPage('LoadingPage'):ShowSides()");
        Engine.StepFor(0.2f);

        var sides = new[] { "Friends", "Enemies" }.SelectMany(side => page.Find(side).WorldObject.GetComponentsInChildren<Text>()).Where(text => text.Name == "Name");
        Assert.Equal(expected, string.Join(" | ", sides.Select(text => text.text)));
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void SettingsTakeEffectAndAreKept()
    {
        Run("luaPageMgr:ShowBasePage('LoginPage') luaPageMgr:ShowPopPage('SettingsPage')");
        var sliders = OpenTab(0).GetComponentsInChildren<Slider>();
        sliders[0].Value = 0.1f;
        sliders[1].Value = 0.2f;
        sliders[2].Value = 0.3f;
        Engine.Step();
        OpenTab(1).GetComponentInChildren<Dropdown>()!.Value = 0;
        OpenTab(2).GetComponentInChildren<Toggle>()!.IsChecked = true;
        OpenTab(3).GetComponentsInChildren<Toggle>()[1].IsChecked = true;
        Engine.StepFor(0.3f);

        Assert.Equal((0.1f, 0.2f, 0.3f), (AudioListener.Volume, ProfileAdapter.MusicVolume, VistaTools.soundVolume));
        Assert.Equal((0, true), (Quality.Level, ProfileAdapter.IsRevertY));
        Assert.Contains(Settings.WorldObject.GetComponentsInChildren<Text>(), label => label.text == "EINSTELLUNGEN");
        Assert.Equal("Weiter", Zarn.ZarnID.LanguageMgr.GetValue("NextStep"));
        Assert.Equal((0.1f, 1, "German"), (Preferences.GetFloat("Volume"), Preferences.GetInt("IsRevertY"), Preferences.GetString("Language")));
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void OnATouchScreenTheSettingsOfferAStickInPlaceOfMouseAndKeys()
    {
        Host.System = HostSystem.Android;
        Run("luaPageMgr:ShowBasePage('LoginPage') luaPageMgr:ShowPopPage('SettingsPage')");
        var controls = OpenTab(2);
        Assert.Empty(controls.GetComponentsInChildren<Slider>());
        controls.GetComponentInChildren<Toggle>()!.IsChecked = true;
        Engine.Step();
        Assert.True(ProfileAdapter.IsControlPad);
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void AGamepadWorksSettingsWeaponsAndTextFields()
    {
        var hands = new ManualInput();
        Input.Source = hands;
        Run("luaPageMgr:ShowBasePage('LoginPage') luaPageMgr:ShowPopPage('SettingsPage')");
        Engine.StepFor(0.5);
        Push(GamepadButton.Down, GamepadButton.Down, GamepadButton.South, GamepadButton.Right);
        for (var i = 0; i < 3 && EventSystem.Selected!.Name != "Switch"; i++) Push(GamepadButton.Up); // from the key list beside the tab
        Push(GamepadButton.South, GamepadButton.East);
        Assert.Equal((true, false), (ProfileAdapter.IsRevertY, PageMgr.IsPageActive("SettingsPage")));

        Preferences.SetInt("PowerCrystals", 75);
        Run("luaPageMgr:ShowPopPage('WeaponPage')");
        Engine.StepFor(0.5);
        Push(GamepadButton.Down, GamepadButton.Right, GamepadButton.South); // shows the second missile
        Assert.Equal(1, Missile(GameMode.SCUFFLE));
        for (var i = 0; i < 5 && EventSystem.Selected!.Name != "GoOn"; i++) Push(GamepadButton.Right);
        Push(GamepadButton.South);
        Assert.Equal((2, 1, 15), (Missile(GameMode.SCUFFLE), Missile(GameMode.TUTORIAL), Preferences.GetInt("PowerCrystals")));
        Engine.StepFor(0.5); // a double click must not close the page
        Push(GamepadButton.South);
        Assert.False(PageMgr.IsPageActive("WeaponPage"));

        Run("luaPageMgr:ShowPopPage('TeamPage')"); // begins in a text field
        Engine.StepFor(0.5);
        Push(GamepadButton.Down);
        Assert.Equal("Found", EventSystem.Selected!.Name);
        Push(GamepadButton.Up, GamepadButton.South, GamepadButton.East);
        Assert.False(PageMgr.IsPageActive("TeamPage"));

        static int Missile(GameMode mode) => ProfileAdapter.GetActiveWeapon(WeaponType.Missile, mode);

        void Push(params GamepadButton[] buttons)
        {
            foreach (var button in buttons)
            {
                hands.Press(button);
                Engine.Step();
                hands.Release(button);
                Engine.StepFor(0.4);
            }
        }
    }

    [Fact]
    public void OnlyLongTabsOfTheSettingsHaveAScrollBar()
    {
        Run("luaPageMgr:ShowPopPage('SettingsPage', { Tab = 'Controls' })");
        Engine.StepFor(0.5);
        var view = PageMgr.GetExistedPage("SettingsPage")!.Transform.Find("Plate/View")!;
        var bar = view.Find("Bar")!.WorldObject;
        Assert.True(bar.ActiveInScene);
        view.GetComponent<ScrollRect>()!.VerticalNormalizedPosition = 0;
        Engine.StepFor(0.1);
        PageMgr.GetExistedPage("SettingsPage")!.Transform.Find("Tabs")!.Child(3).GetComponent<Toggle>()!.IsChecked = true;
        Engine.StepFor(0.5);
        Assert.False(bar.ActiveInScene);
    }

    [Fact]
    public void ThePagesBelowTheRoomPageFollowItsChoiceOfAPlane()
    {
        Run("require('battle.Records').keep(require('battle.modes.Survival'), 1000, 1)");
        Run("luaPageMgr:ShowBasePage('MainPage') luaPageMgr:ShowPopPage('FlightPage')");
        Assert.Equal(["1000 pts", "Cinder"], Record());
        Run("require('page.RoomPage').open(require('battle.Modes').rows[2][1])");
        Engine.StepFor(0.5);

        var second = ((LuaPage)PageMgr.GetExistedPage("RoomPage")!).Find("Planes/Options").Child(1);
        var name = second.WorldObject.GetComponentInChildren<Text>()!.text[3..];
        second.WorldObject.GetComponentInChildren<Toggle>()!.IsChecked = true;
        Run("luaPageMgr:Hide('RoomPage')");
        Engine.StepFor(0.5);
        Assert.Equal(name, ((LuaPage)PageMgr.CurrentBasePage!).Find("Name").GetComponent<Text>()!.text);
        Assert.Equal(["1000 pts", "Cinder"], Record()); // until he has one with the new plane

        Run("require('battle.Records').keep(require('battle.modes.Survival'), 500, 1) LuaMessenger:Broadcast(SelectPlaneManager.Changed)");
        Assert.Equal(["500 pts", name], Record());
        Assert.Empty(Mistakes);

        static IEnumerable<string> Record() =>
            from label in PageMgr.GetExistedPage("FlightPage")!.WorldObject.GetComponentsInChildren<Text>()
            where label.Name is "Best" or "Plane" && label.text != ""
            select label.text;
    }

    /// <summary>Stars are for victories over a level of AI pilots.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void OnlyABattleWithAIPilotsNamesTheNextStar(bool isAi, bool namesStar)
    {
        Run($$"""
            local seats = '{"rank":1,"hashCode":7,"nickName":"Ada","camp":1,"isAi":false,"score":1},{"rank":2,"hashCode":8,"nickName":"Ben","camp":2,"isAi":{{(isAi ? "true" : "false")}},"score":0}'
            CS.Zarn.HashCodeMgr.PlayerHashCode = 7
            local content = '{"winnerCamp":1,"winnerHashCode":0,"redScore":3,"blueScore":0,"players":[' .. seats .. ']}'
            goal = require('battle.room.Result').read(content, require('battle.modes.TeamFight')).goal
            """);
        Assert.Equal(namesStar, LunoEnvManager.Inst.Env.Get<string>("goal") != "");
    }

    /// <summary>The player is number 7, and comes with 8 and 9.</summary>
    [Theory]
    [InlineData(7, "8", false)]
    [InlineData(7, "8 9", true)]
    [InlineData(8, "8", true)]
    public void AGroupMeetsAgainUnlessItsLeaderOrEverybodyElseHasLeft(int leader, string left, bool isGone)
    {
        Identifys.SetUserToken("token", "7");
        Nexo.GameRoomMgr.Inst.ActorsProperties = [.. new[] { 7, 8, 9, 10 }.Select(number => new Dictionary<byte, object?>
        {
            [CloudMsgKey.UserId] = $"{number}",
            [CloudMsgKey.HashCode] = number,
            [CloudMsgKey.IsGroupMaster] = number == leader,
            [CloudMsgKey.GroupIdHashCode] = number < 10 ? 1 : 0,
            [CloudMsgKey.PlayerCountInGroup] = 3,
        })];
        Run($$"""
            CS.Zarn.HashCodeMgr.PlayerHashCode = 7
            local seats = {}
            for i = 1, 4 do
                local hasLeft = ('{{left}}'):find(tostring(i + 6), 1, true) ~= nil
                seats[i] = ('{"rank":%d,"hashCode":%d,"nickName":"Ada","camp":1,"score":0,"earlyExit":%s}'):format(i, i + 6, hasLeft)
            end
            local content = '{"winnerCamp":1,"winnerHashCode":0,"redScore":3,"blueScore":0,"players":[' .. table.concat(seats, ',') .. ']}'
            isGone = require('battle.room.Result').read(content, require('battle.modes.TeamFight')).isGroupGone
            """);
        Assert.Equal(isGone, LunoEnvManager.Inst.Env.Get<bool>("isGone"));
    }

    /// <summary>With equal points the base that took less damage wins, unless the other side has left.</summary>
    [Theory]
    [InlineData("BaseDefence", 2, 0, false, "WonByRepair")]
    [InlineData("BaseDefence", 1, 0, false, "LostByRepair")]
    [InlineData("BaseDefence", 1, 1, false, "BattleLost")]
    [InlineData("BaseDefence", 0, 0, false, "BattleDrawn")]
    [InlineData("BaseDefence", 2, 0, true, "WonByLeaving")]
    [InlineData("AirIntercept", 1, 50, false, "ElevatorLost")]
    [InlineData("Escort", 1, 50, false, "AirlinerLost")]
    public void AResultSaysWhatDecidedTheBattle(string mode, int winner, int redScore, bool hasRivalLeft, string title)
    {
        Run($$"""
            CS.Zarn.HashCodeMgr.PlayerHashCode = 7
            local seats = '{"rank":1,"hashCode":7,"nickName":"Ada","camp":2,"score":1},{"rank":2,"hashCode":8,"nickName":"Ben","camp":1,"score":0,"earlyExit":{{(hasRivalLeft ? "true" : "false")}}}'
            local content = '{"winnerCamp":{{winner}},"winnerHashCode":0,"redScore":{{redScore}},"blueScore":0,"players":[' .. seats .. ']}'
            title = require('battle.room.Result').read(content, require('battle.modes.{{mode}}')).title
            """);
        Assert.Equal(title, LunoEnvManager.Inst.Env.Get<string>("title"));
    }

    /// <summary>The row says at how many tenths of a second the player presses the main button, and which press is the first that counts.</summary>
    [Theory]
    [InlineData(Key.Space, new[] { 2, 6, 11, 19, 33 }, 33)] // launched missiles, then a while to read
    [InlineData(GamepadButton.South, new[] { 2, 6, 11, 19, 33 }, 33)]
    [InlineData(MouseButton.Left, new[] { 2, 6, 10, 14, 22 }, 22)] // the pointer returns to where it was before the flight, often to this button
    [InlineData(MouseButton.Left, new[] { 8 }, 8)]
    [InlineData(Key.Enter, new[] { 2, 8 }, 8)] // flies nothing
    [InlineData(Key.Space, new[] { 5, 10, 15, 20, 25, 30, 35, 41 }, 41)] // he means it
    public void AResultStaysWhileThePlayerStillFires(object button, int[] presses, int expected)
    {
        var hands = new ManualInput();
        Input.Source = hands;
        Run("""
            BattleManager = { result = { figure = '1', stars = 2, rows = {} } }
            require('battle.Flight').again = function() hasChosen = true end
            luaPageMgr:ShowPopPage('ResultPage')
            """);
        Engine.Step(); // puts the button in its place
        var place = ((LuaPage)PageMgr.GetExistedPage("ResultPage")!).Find("FlyAgain");
        var point = PageMgr.UICam!.WorldToScreenPoint(place.TransformPoint(new Vector3(((RectTransform)place).Rect.Center, 0)));
        hands.MovePointerTo(new Vector2(point.X, point.Y));
        hands.Press(Key.LeftShift); // held on into the next go

        var now = 0;
        foreach (var press in presses)
        {
            Engine.StepFor((press - now) / 10.0);
            hands.Press((dynamic)button);
            Engine.StepFor(0.1);
            hands.Release((dynamic)button);
            Engine.Step();
            now = press + 1;
            Assert.Equal(press == expected, LunoEnvManager.Inst.Env.Get<bool>("hasChosen"));
        }
    }

    /// <summary>The player still presses a key of the flight when the page appears, and again when he has read it. What he has asked for he answers at once.</summary>
    [Theory]
    [InlineData("require('page.PopPageWifiBroken'):ShowPage('HostHasLeft', 'Hangar')", Key.Space)]
    [InlineData("require('page.ConfirmPage'):Tell('Tip', 'BattleIsOver')", Key.Space)]
    [InlineData("require('page.ConfirmPage'):Tell('Tip', 'BattleIsOver')", GamepadButton.East)] // turns the plane, and closes pages
    [InlineData("require('page.WSUnreachPage'):ShowPage { title = 'KickedByApp', msg = 'KickedByAppMsg', cbtn = 'Ok' }", Key.Space)]
    [InlineData("CS.ErrorPage.Show('oops')", Key.Space)]
    [InlineData("CS.ErrorPage.Show('oops')", GamepadButton.East)]
    [InlineData("require('page.ConfirmPage'):Warn('LeaveFight', 'LeaveFightWarning', 'LeaveFight')", Key.Space, true)]
    public void WhatAppearsDuringAFlightIsReadInPeace(string show, object button, bool isAskedFor = false)
    {
        var hands = new ManualInput();
        Input.Source = hands;
        new WorldObject().AddComponent<Nexo.BattlefieldMgr>();
        Run(show);
        Engine.StepFor(0.3);
        var page = PageMgr.Top!;
        Press();
        Assert.Equal(isAskedFor, !page.Shown);
        Engine.StepFor(1.3);
        Press();
        Assert.False(page.Shown);

        void Press()
        {
            hands.Press((dynamic)button);
            Engine.StepFor(0.1);
            hands.Release((dynamic)button);
            Engine.StepFor(0.4);
        }
    }

    /// <summary>A package's page may extend the question without knowing that it counts the seconds.</summary>
    [Fact]
    public void AQuestionWithAnUpdateOfItsOwnCanBeAnswered()
    {
        new WorldObject().AddComponent<Nexo.BattlefieldMgr>();
        Run("""
            local question = require 'page.ConfirmPage'
            function question:Update() end
            question:Tell('Tip', 'BattleIsOver')
            """);
        var page = PageMgr.Top!;
        Engine.StepFor(4.1);
        page.OnTapClose();
        Engine.StepFor(0.4);
        Assert.False(page.Shown);
    }

    /// <summary>Whoever still fires when a pop-up appears clicks beside its buttons, and Enter has to work nevertheless.</summary>
    [Theory]
    [InlineData("ShowPopPage", "ResultPage", "FlyAgain")]
    [InlineData("ShowPopPage", "RoomResultPage", "FlyAgain")]
    [InlineData("ShowPopPage", "PausePage", "GoOn")]
    [InlineData("ShowPopPage", "TeamPage", null)] // leaves its text field
    [InlineData("ShowBasePage", "MainPage", null)] // is for the hangar behind it
    public void AClickBesideTheButtonsOfAPopUpKeepsTheSelection(string way, string name, string? selected)
    {
        var hands = new ManualInput();
        Input.Source = hands;
        Run("BattleManager = { result = { figure = '1', stars = 2, rows = {}, players = {} }, CanPause = function() return true end }");
        Run($"luaPageMgr:{way}('{name}')");
        Engine.StepFor(0.5);
        Assert.True(EventSystem.Selected.Exists());

        hands.Press(MouseButton.Left);
        Engine.StepFor(0.1);
        Assert.False(EventSystem.Selected.Exists());
        hands.Release(MouseButton.Left);
        Engine.StepFor(0.1);
        Assert.Equal(selected, EventSystem.Selected.OrNull()?.Name);
    }

    [Fact]
    public void KeysCantPressWhatAPageCovers()
    {
        Run("luaPageMgr:ShowBasePage('LoginPage')");
        Engine.StepFor(0.5f);
        var chosen = EventSystem.Selected;
        Assert.Equal("PlayOffline", chosen!.Name);

        Run("luaPageMgr:ShowBlockPage('CurtainPage')");
        Engine.StepFor(0.5f);
        Assert.False(EventSystem.Selected.Exists());

        Run("luaPageMgr:Hide('CurtainPage')");
        Engine.StepFor(0.5f);
        Assert.Same(chosen, EventSystem.Selected);
    }

    /// <summary>Leaving a flight that waits for nobody would end it, and the page would stay.</summary>
    [Fact]
    public void OnlyAFlightThatWaitsForAnotherPlayerCanBeCalledOff()
    {
        Run("luaPageMgr:ShowBlockPage('CurtainPage') luaPageMgr:GetPage('CurtainPage'):WaitForPlayer(30, function() left = true end)");
        Assert.True(CanCancel());

        Run("luaPageMgr:Hide('CurtainPage') luaPageMgr:ShowBlockPage('CurtainPage')");
        Assert.False(CanCancel());
        PageMgr.GetExistedPage("CurtainPage")!.OnTapClose();
        Assert.False(LunoEnvManager.Inst.Env.Get<bool>("left"));

        static bool CanCancel()
        {
            Engine.StepFor(0.2f);
            return ((LuaPage)PageMgr.GetExistedPage("CurtainPage")!).Find("Cancel").WorldObject.ActiveSelf;
        }
    }

    [Fact]
    public void TheCountdownToABattleBeginsWhenTheRoomIsReached()
    {
        Run("luaPageMgr:ShowBlockPage('CurtainPage') luaPageMgr:GetPage('CurtainPage'):WaitForPlayer(30)");
        Assert.Equal("Connecting…", StatusAfter(5));

        RoomClient.IsOffline = true;
        RoomClient.CreateRoom("friends", null);
        Assert.Contains("in 30 s", StatusAfter(0.1f));

        static string? StatusAfter(float seconds)
        {
            Engine.StepFor(seconds);
            return (string?)LunoEnvManager.Inst.Env.Run("return luaPageMgr:GetPage('CurtainPage').model.Status").Single();
        }
    }

    /// <summary>It comes from another player, and a tag in it could fill the picture.</summary>
    [Fact]
    public void TheScoreBoardShowsARivalsNameAsItIs() => Assert.Equal("‹size=900>Tom", LunoEnvManager.Inst.Env.Run("""
        local rival = { NickName = '<size=900>Tom', Rank = 1, Score = 0 }
        return require('battle.room.RoomMode').rivalsBoard('', { Score = 0 }, { rival }).notes[2].text
        """).Single());

    [Fact]
    public void TheLastOneFlyingIsComparedWithThoseWhoStillFly() => Assert.Equal(["2 still flying", "Ben"], LunoEnvManager.Inst.Env.Run("""
        local own, rival = { Rank = 1, Score = 100, IsAlive = true }, { NickName = 'Ben', Rank = 3, Score = 0, IsAlive = true }
        local board = require('battle.modes.LastOneFlying').board(nil, own, { own, { NickName = 'Ada', Rank = 2, Score = 300, IsAlive = false }, rival })
        return board.title, board.notes[2].text
        """));

    [Theory]
    [InlineData(GameMode.NEXO_ACT_CFB, null)]
    [InlineData(GameMode.NEXO_VER_1V1, "The other player was first and has chosen: Team fight")]
    public void WhoWaitsReadsHowFriendsJoinAndThenWhatTheyHaveChosen(GameMode begun, string? expected)
    {
        Nexo.NexoHelper.HowToJoin = "--join 192.168.1.5";
        Run("luaPageMgr:ShowBlockPage('CurtainPage')");
        var usual = Tip("CurtainPage");
        Run("luaPageMgr:GetPage('CurtainPage'):WaitForPlayer(30, nil, CS.Zarn.QX4.GameMode.NEXO_ACT_CFB)");
        Assert.Equal("Friends start the game with: --join 192.168.1.5", Tip("CurtainPage"));

        (Nexo.GameRoomMgr.Inst.GameStarted, Nexo.GameRoomMgr.Inst.GameMode) = (true, begun);
        Engine.DestroyNow(PageMgr.GetExistedPage("CurtainPage")!.WorldObject); // with its scene
        Run("luaPageMgr:ShowBasePage('LoadingPage')");
        Assert.Equal(expected ?? usual, Tip("LoadingPage"));

        static object? Tip(string page) => LunoEnvManager.Inst.Env.Run($"return luaPageMgr:GetPage('{page}').model.Tip").Single();
    }

    /// <summary>Once a flight is called off, the next loading page is that of another one, or comes after the sign-in.</summary>
    [Theory]
    [InlineData(false, true, true)]
    [InlineData(true, true, false)]
    [InlineData(false, false, false)]
    public void WhatTheRoomHasToldOnTheWayBelongsToThatFlight(bool isCalledOff, bool hasBattleBegun, bool isToldOn)
    {
        Run("luaPageMgr:ShowBlockPage('CurtainPage') luaPageMgr:GetPage('CurtainPage'):WaitForPlayer(30) TipsMgr:Create('news')");
        if (isCalledOff) Run("luaPageMgr:Hide('CurtainPage')");
        Engine.StepFor(0.5);
        Nexo.GameRoomMgr.Inst.GameStarted = hasBattleBegun;
        Engine.DestroyNow(PageMgr.GetExistedPage("CurtainPage")!.WorldObject); // with its scene
        Run("luaPageMgr:ShowBasePage('LoadingPage')");
        Assert.Equal(isToldOn, $"{LunoEnvManager.Inst.Env.Run("return luaPageMgr:GetPage('LoadingPage').model.Tip").Single()}".Contains("news"));
    }

    [Theory]
    [InlineData("LoginPage")]
    [InlineData("MainPage")]
    [InlineData("SettingsPage")]
    [InlineData("FlightPage")]
    [InlineData("BossPage")]
    [InlineData("RoomPage", "require('page.RoomPage').open(require('battle.Modes').rows[2][1])")]
    [InlineData("PilotPage")]
    [InlineData("WeaponPage")]
    [InlineData("ShopPage")]
    [InlineData("GroupPage")]
    [InlineData("GroupPage", "luaPageMgr:ShowPopPage('GroupPage') luaPageMgr:GetPage('GroupPage').model.IsInGroup = true")]
    [InlineData("TeamPage", "CS.ProfileProxyCache.TeamProfile_TeamId = 5 luaPageMgr:ShowPopPage('TeamPage')")]
    [InlineData("ChatPage")]
    [InlineData("TeamPage")]
    [InlineData("MailPage")]
    [InlineData("PausePage")]
    [InlineData("ResultPage")]
    [InlineData("RoomResultPage")]
    [InlineData("ConfirmPage")]
    [InlineData("PopPageAgreement")]
    [InlineData("ErrorPage")]
    public void ArrowKeysReachEveryButtonInEveryWindow(string name, string? open = null)
    {
        Run("BattleManager = { result = { figure = '1', stars = 2, rows = {}, players = {} }, CanPause = function() return true end }");
        Run("require('page.ConfirmPage').question = { title = 'Tip', msg = 'Tip', left = 'Cancel', right = 'Ok' }");
        _ = UserAgreementMgr.Key;
        UserAgreementMgr.VersionCode = UserAgreementMgr.GetMaxAgreementVersionCode();
        Run(open ?? $"luaPageMgr:ShowPopPage('{name}')");
        TimeEx.ResumeTime();
        Engine.StepFor(0.5);
        var first = EventSystem.Selected.OrNull() ?? throw new InvalidOperationException("Enter does nothing.");
        List<string> mistakes = [];
        var corners = new Vector3[4];
        MoveDirection[] ways = [MoveDirection.Left, MoveDirection.Right, MoveDirection.Up, MoveDirection.Down];
        foreach (var (width, height) in ((int, int)[])[(800, 600), (1280, 720), (2560, 1060), (1024, 1366)])
        {
            Screen.SetResolution(width, height);
            WorldObject.FindComponent<CanvasScalerController>()!.SetScaler();
            Engine.StepFor(0.3);
            List<WorldObject> reached = [first];
            for (var i = 0; i < reached.Count; i++)
            {
                foreach (var way in ways)
                {
                    EventSystem.Selected = reached[i];
                    reached[i].GetComponent<Selectable>()!.OnMove(way);
                    if (!reached.Contains(EventSystem.Selected!)) reached.Add(EventSystem.Selected!);
                }
            }

            var root = PageMgr.GetExistedPage(name)!.WorldObject;
            var buttons = root.GetComponentsInChildren<Selectable>().Where(button => button.IsInteractable() && button.Navigable);
            mistakes.AddRange(buttons.Where(button => !reached.Contains(button.WorldObject)).Select(button => $"{width}: {button.Transform.Parent!.Name}/{button.Name} unreached"));
            foreach (var part in root.GetComponentsInChildren<Component>().Where(part => part is Text or Selectable && !part.WorldObject.GetComponentInParent<ScrollRect>().Exists()))
            {
                ((RectTransform)part.Transform).GetWorldCorners(corners);
                foreach (var corner in corners)
                    if (PageMgr.UICam!.WorldToScreenPoint(corner) is var point && !(point.X > -1 && point.Y > -1 && point.X < width + 1 && point.Y < height + 1))
                        mistakes.Add($"{width}: {part.Transform.Parent!.Name}/{part.Name} outside {point}");
            }
        }

        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void EveryTextOfTheMenusHasRoomInEveryLanguage()
    {
        List<string> cramped = [];
        foreach (var language in LanguageManager.SupportedLanguages.Keys)
        {
            LanguageManager.Inst!.SetLanguage(language);
            Run("PageCache:Unload() luaPageMgr:ShowBasePage('LoginPage')");
            Check();
            Run("ConfirmPage:Tell('SignIn', 'SignInNeedsServer')");
            Check();
            Run("luaPageMgr:ShowBasePage('MainPage')");
            foreach (var card in ((LuaPage)PageMgr.CurrentBasePage!).Find("Planes").WorldObject.GetComponentsInChildren<Button>())
            {
                card.OnClick.Raise();
                Check();
            }

            foreach (var page in (string[])["ChatPage", "MailPage"])
            {
                Run($"luaPageMgr:ShowPopPage('{page}')");
                Check();
                Run($"luaPageMgr:Hide('{page}')");
            }

            Run("luaPageMgr:ShowPopPage('WeaponPage')");
            foreach (var card in PageMgr.GetExistedPage("WeaponPage")!.WorldObject.GetComponentsInChildren<Button>().Where(button => button.Name.StartsWith("WeaponName")))
            {
                card.OnClick.Raise();
                Check();
            }

            Run("luaPageMgr:Hide('WeaponPage') luaPageMgr:ShowPopPage('SettingsPage')");
            for (var tab = 0; tab < 4; tab++)
            {
                OpenTab(tab);
                Check();
            }
        }

        Assert.True(cramped.Count == 0, string.Join("\n", cramped.Distinct()));

        void Check()
        {
            Engine.StepFor(0.25f);
            cramped.AddRange(TextRoom.FindCramped(PageMgr.UIParent!.WorldObject));
        }
    }

    [Fact]
    public void AnAnswerCanAskTheNextQuestion()
    {
        Run("""
            require 'page.ConfirmPage'
            ConfirmPage:ShowWithAll('Tip', 'first', 'Ok', function() ConfirmPage:ShowWithAll('Tip', 'second', nil, nil, 'Cancel', function() answer = 'no' end, 'Ok') end)
            """);
        Engine.StepFor(0.3f);
        Click("Right");
        Engine.StepFor(0.3f);
        Assert.Equal("second", Question.Find("Message").GetComponent<Text>()!.text);
        Click("Left");
        Engine.StepFor(0.3f);
        Assert.False(PageMgr.IsPageActive("ConfirmPage"));
        Assert.Equal("no", LunoEnvManager.Inst.Env.Get<string>("answer"));
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void ABrokenScriptIsToldToThePlayer()
    {
        Run("require('page.LoginPage').OnBringIn = function() error('oops') end");
        Run("luaPageMgr:ShowBasePage('LoginPage')");
        Engine.StepFor(0.3f);
        Assert.Contains("oops", PageMgr.GetExistedPage("ErrorPage")!.GetComponent<ErrorPage>()!.Message!.text);
    }

    [Fact]
    public void EveryLanguageHasEveryText()
    {
        var english = Loader.LanguageLoader("English")!.Dict;
        Assert.Equal("Cancel", english["Cancel"]);
        foreach (var name in LanguageManager.SupportedLanguages.Keys)
        {
            var texts = Loader.LanguageLoader($"{name}")!.Dict;
            Assert.Equal((name, ""), (name, string.Join(", ", english.Keys.Except(texts.Keys))));
        }
    }

    [Fact]
    public void ABrokenConnectionIsToldUntilItIsBackOrGivenUp()
    {
        PopPage_WifiBrokenProxy.ShowReconnect(1, 3);
        Engine.StepFor(0.3f);
        PopPage_WifiBrokenProxy.ShowReconnect(2, 3);
        var page = (LuaPage)PageMgr.GetExistedPage("PopPageWifiBroken")!;
        Assert.Equal("Connecting again… (try 2 of 3)", page.Find("Message").GetComponent<Text>()!.text);

        var isRetried = false;
        PopPage_WifiBrokenProxy.Show("ReconnectFailed", "Retry", () => isRetried = true);
        Engine.StepFor(0.3f);
        page.Find("Right").GetComponent<Button>()!.OnSubmit();
        Engine.StepFor(0.3f);
        Assert.True(isRetried);

        PopPage_WifiBrokenProxy.ShowReconnectFailed();
        Assert.False(page.Find("Right").WorldObject.ActiveSelf);
        Assert.Contains("You leave the battle", page.Find("Message").GetComponent<Text>()!.text);
        PopPage_WifiBrokenProxy.HideReconnect();
        Engine.StepFor(0.3f);
        Assert.False(page.Shown);
        Assert.Empty(Mistakes);
    }

    [Fact]
    public void AMissingNetworkIsToldInEveryFrameAndShownOnce()
    {
        for (var i = 0; i < 30; i++)
        {
            Run("require 'page.NetworkUnreachPage' NetworkUnreachPage:ShowPage { title = 'ConnectFailed', msg = 'ConnectFailedMsg', cbtn = 'Retry' }");
            Engine.Step();
        }

        var page = PageMgr.GetExistedPage("NetworkUnreachPage")!;
        Assert.True(page.IsFinishedBringIn);
        for (var i = 0; i < 30; i++)
        {
            Run("NetworkUnreachPage:HideWithName('NetworkUnreachPage')");
            Engine.Step();
        }

        Assert.False(page.Shown);
        Assert.Empty(Mistakes);
    }

    static LuaPage Question => (LuaPage)PageMgr.GetExistedPage("ConfirmPage")!;

    static LuaPage Settings => (LuaPage)PageMgr.GetExistedPage("SettingsPage")!;

    static WorldObject OpenTab(int place)
    {
        Settings.Find("Tabs").Child(place).GetComponent<Toggle>()!.IsChecked = true;
        return Settings.Find("Content").WorldObject;
    }

    static void Run(string script) => LunoEnvManager.Inst.Env.Run(script);

    static void Click(string button) => Question.Find(button).GetComponent<Button>()!.OnSubmit();
}
