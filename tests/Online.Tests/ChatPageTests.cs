using EmojiUI;
using Servers.Realtime;
using Servers.Sdk;
using Zarn;

namespace QX4.Tests.Online;

/// <summary>The chat page of the real client, with a second player.</summary>
public sealed class ChatPageTests : GroupFixture
{
    const int Friend = 8;
    const int Conversation = 77;
    const string Room = "World";

    static LuaPage Page => (LuaPage)PageMgr.GetExistedPage("ChatPage")!;

    static string[] Shown => [.. Page.Find("Log").WorldObject.GetComponentsInChildren<LinkImageText>().Select(line => line.text)];

    static Transform FriendsTab => Page.Find("Chats").Find("View/Content")!.Child(1);

    static bool HasUnread => FriendsTab.Find("Unread")!.WorldObject.ActiveSelf;

    static EmojiInputField Draft => Page.Find("Draft").GetComponent<EmojiInputField>()!;

    [Fact]
    public void AFriendsMessageShowsADotAndThenItself()
    {
        var friend = SignIn();
        Assert.Equal("Ben", FriendsTab.Find("Name")!.GetComponent<Text>()!.text);
        Until(() => FriendsTab.Find("Online")!.GetComponent<Image>()!.Color == Palette.Get("good"));
        Write(friend, Conversation, "hello /05E");
        Until(() => HasUnread);
        Assert.Empty(Shown);

        FriendsTab.GetComponent<Toggle>()!.IsChecked = true;
        Until(() => Shown is ["hello /05E"] && !HasUnread);
        Write(friend, Conversation, "<color=red>$Fly$</color> {0}");
        Until(() => Shown.Length == 2);
        Assert.Equal(("‹color=red>$Fly$‹/color> {0}", false), (Shown[1], HasUnread));
    }

    [Fact]
    public void WhatIsWrittenWhileTheLineIsDownArrivesOnce()
    {
        var other = SignIn();
        Write(other, Room, "1");
        Write(other, Room, "1");
        Until(() => Shown.Length == 2);
        Server.Drop(Player);
        Write(other, Room, "2");
        Until(() => Shown.Length == 3);
        Write(other, Room, "3");
        Until(() => Shown.Length > 3);
        Assert.Equal(["1", "1", "2", "3"], Shown);
    }

    /// <summary>The server may have taken a message whose answer is lost.</summary>
    [Theory]
    [InlineData(false, "mine")]
    [InlineData(true, "")]
    [InlineData(false, "mine", true)]
    public void ALostConnectionNeitherLosesNorDoublesTheDraft(bool isTaken, string left, bool isSilent = false)
    {
        SignIn();
        if (isSilent) RealtimeMgr.AnswerSeconds = 0.5f;
        Accounts.Faults.Next("SendCRMsg", isTaken ? new Fault.DoneButNotAnswered() : new Fault.NoAnswer());
        Draft.Text = "mine";
        Tap("Send");
        Until(() => Accounts.Faults.HaveStruck("SendCRMsg"));
        if (!isTaken && !isSilent) Server.Drop(Player);
        Until(() => !Manager.IsLogin);
        RealtimeMgr.AnswerSeconds = 10; // the answers to the next sign-in may take longer
        AwaitSubscriptions();
        Until(() => Shown.Length == (isTaken ? 1 : 0) && Draft.Text == left);
        if (!isTaken) Tap("Send");
        Until(() => Shown is ["mine"] && Draft.Text == "");
        Assert.Single(Accounts.With(world => world.ChatRooms[Room]));
    }

    [Fact]
    public void FiveHundredMessagesAreReadBackwards()
    {
        SignIn(lines: 500);
        FriendsTab.GetComponent<Toggle>()!.IsChecked = true;
        var log = Page.Find("Log").GetComponent<ScrollRect>()!;
        Until(() => Shown is [.., "500"]);
        Until(() =>
        {
            log.VerticalNormalizedPosition = 1;
            return Shown.Length == 500;
        });
        Assert.Equal(Enumerable.Range(1, 500).Select(id => $"{id}"), Shown);
    }

    [Fact]
    public void KeysAndAGamepadAreEnough()
    {
        var other = SignIn();
        Accounts.With(world => world.Players[0].Friends.Remove(Friend));
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        var hands = new ManualInput();
        Input.Source = hands;
        Draft.Select();
        Engine.Step();
        foreach (var words in (string[])["one", "two"])
        {
            hands.Type(words);
            Press(Key.Enter);
            Until(() => Shown is [.., var last] && last == words && Draft.IsFocused && Run("return luaPageMgr:GetPage('ChatPage').model.IsSending") is false);
        }

        Write(other, Room, "hello");
        Until(() => Shown.Length == 3);
        Push(GamepadButton.Up);
        Push(GamepadButton.South);
        Until(() => PageMgr.IsPageActive("ConfirmPage"));
        Push(GamepadButton.East);
        Until(() => !PageMgr.IsPageActive("ConfirmPage"));

        // Escape closes one thing at a time, and no draft is lost by it.
        Draft.Select();
        hands.Type("three");
        Engine.Step();
        Tap("Emoji");
        Press(Key.Escape);
        Assert.Equal((false, true, "three"), (Page.Find("Picker").WorldObject.ActiveSelf, Page.Shown, Draft.Text));
        Press(Key.Escape);
        Until(() => !PageMgr.IsPageActive("ChatPage"));

        void Push(GamepadButton button)
        {
            hands.Press(button);
            Engine.Step();
            hands.Release(button);
            Engine.Step();
        }

        void Press(Key key)
        {
            hands.Press(key);
            Engine.Step();
            hands.Release(key);
            Engine.Step();
        }
    }

    /// <summary>What was meant for one friend must not go to all players.</summary>
    [Fact]
    public void ADraftStaysWithItsConversation()
    {
        SignIn(lines: 1);
        FriendsTab.GetComponent<Toggle>()!.IsChecked = true;
        Until(() => Shown.Length == 1);
        Draft.Text = "secret";
        Page.Find("Chats").Find("View/Content")!.Child(0).GetComponent<Toggle>()!.IsChecked = true;
        Assert.Equal("", Draft.Text);
        FriendsTab.GetComponent<Toggle>()!.IsChecked = true;
        Assert.Equal("secret", Draft.Text);

        Accounts.With(world => world.Players[0].Friends.Remove(Friend));
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        Until(() => Page.Find("Chats").Find("View/Content")!.ChildCount == 1);
        Assert.Equal("", Draft.Text);
    }

    [Fact]
    public void LinksAndTheMessagesAroundThemAreClicked()
    {
        var friend = SignIn();
        var hands = new ManualInput();
        Input.Source = hands;
        Write(friend, Room, "<confusion:Team_Aces:5>");
        Until(() => Shown.Length == 1);
        Engine.Step();
        var line = Page.Find("Log").WorldObject.GetComponentInChildren<LinkImageText>()!;
        var link = line.Links[0].boxes[0].Center;
        foreach (var point in (Vector2[])[link, link - new Vector2(150, 0)])
        {
            var onScreen = PageMgr.UICam!.WorldToScreenPoint(line.RectTransform.TransformPoint(new Vector3(point, 0)));
            hands.MovePointerTo(new Vector2(onScreen.X, onScreen.Y));
            Engine.Step();
            hands.Press(MouseButton.Left);
            Engine.Step();
            hands.Release(MouseButton.Left);
            Engine.Step();
            Until(() => PageMgr.IsPageActive("ConfirmPage"));
            PageMgr.GetExistedPage("ConfirmPage")!.HideNow(true);
            Idle(600); // a second click at once would not count
        }
    }

    static void Tap(string button) => Page.Find(button).GetComponent<Button>()!.OnSubmit();

    static void Write(RealtimePuppet writer, object conversation, string words) => Send(
        writer, conversation is string ? "SendCRMsg" : "SendMsg", new { convId = conversation, data = Json.Write(new Dictionary<string, object?> { ["_c"] = words, ["_alias"] = "Ben" }) });

    /// <summary>Opens the page for a player with one friend, who is online and in the room.</summary>
    RealtimePuppet SignIn(int lines = 0)
    {
        Accounts.With(world =>
        {
            world.Players.Single().Friends[Friend] = Conversation;
            world.Players.Add(new(Friend, "Ben", 0) { Friends = { [Player] = Conversation } });
            return world.Conversations[Conversation] = [.. Enumerable.Range(1, lines).Select(id => new ConversationLine(id, Friend, $$"""{"_c":"{{id}}"}""", id))];
        });
        Finish(AsyncJsonRPC.Request("UpdateUserProfile"));
        var friend = Puppet(Friend);
        Send(friend, "JoinCR", new { convId = Room, getHistoryMsg = false });
        Send(friend, "UpdateOS", new { state = 1 });
        LogIn();
        Run("luaPageMgr:ShowBasePage('ChatPage')");
        Until(() => Page.IsFinishedBringIn);
        return friend;
    }
}
