/*
 * Works the account centre through taps and typed text, then compares labels, tips and the
 * client's account state with what the server's world holds. The constructor signs an account in
 * and opens the settings tab, so each test starts from there and addresses controls by their path
 * below the page on top. Server replies arrive asynchronously, so tests wait with Until for a
 * visible effect before they go on. Where the moment of a reply matters, Hold keeps it back by its
 * verb until SetResult or Answer releases it. Submit, EnterCode, ProveIdentity and RowOf carry the
 * steps that the forms and lists share.
 */
using Servers.Sdk;
using Zarn;
using Zarn.Varnel;
using Zarn.ZarnID;
using static QX4.Tests.Sdk.AccountScreens;

namespace QX4.Tests.Sdk;

/// <summary>The account centre as a player works it, against the stand-in server.</summary>
public sealed class AccountPageTests : SdkClientFixture
{
    /// <summary>
    /// The page has to show both values back exactly as typed, so they serve as input and as
    /// expected labels.
    /// </summary>
    const string RealName = "李雷", IdCard = "11010119900307123X";

    /// <summary>
    /// xUnit makes a new instance for each test and for each row of a theory, so this runs before
    /// all of them. The login comes before the page is shown, because the page's labels are about
    /// the account that is signed in.
    /// </summary>
    public AccountPageTests()
    {
        Prepare();
        ZarnIDMgr.GameSymbol = "qx4";
        ZarnIDMgr.ChannelId = "official";
        ZarnIDMgr.SupportPhoneNumberLogin = true;
        RegisterAndLogIn();
        Finish(ZarnIDBasePage.Show(Zarn.ZarnID.PageType.MainPage));
        Engine.Step();
        Tap("Tabs/Settings");
    }

    [Fact]
    public void ThePlayerChangesEverythingTheAccountKnows()
    {
        // Tap takes its paths in order: the first opens the sub-page, the second the form on top
        // of it.
        Tap("Subs/Settings/Person", "Subs/Person/UserName");
        Type("Form/First", "Ada Lovelace");
        Type("Form/Second", "Ada Lovelace");
        Submit("Your user name is set");

        Tap("Subs/Person/Phone"); // the account has none yet, so nobody has to prove anything
        Type("Form/Phone", Phone);
        EnterCode();
        Submit("Your phone number is linked");

        Tap("Subs/Person/Email"); // now the phone proves who asks
        // Relies on the phone number linked just before. Two codes are needed here: one inside
        // ProveIdentity to get to the form, and one below for the new address.
        ProveIdentity("ZarnIDPopupChangeEmail");
        Type("Form/Email", "lovelace@example.org");
        EnterCode();
        Submit("Your e-mail address is changed");

        Tap("Subs/Person/RealName");
        Type("Subs/RealNameForm/Name", RealName);
        Type("Subs/RealNameForm/Number", IdCard);
        // This form is a sub-page with an Ok button of its own, so Submit, which taps
        // Buttons/Submit, does not fit.
        Tap("Subs/RealNameForm/Buttons/Ok");
        Until(() => Tip == "Your name is verified");
        Assert.Equal((RealName, IdCard), (Label("Subs/RealName/Name/Value"), Label("Subs/RealName/Number/Value")));
        Tap("Ways/Back");
        Assert.Equal(
            ["User name:Ada Lovelace", "Phone number:(86)13800000000", "E-mail:lovelace@example.org", "Real name:verified"],
            new[] { "UserName", "Phone", "Email", "RealName" }.Select(line => Label($"Subs/Person/{line}/Label")));

        Tap("Ways/Back", "Subs/Settings/Security", "Subs/Security/Password");
        // The wrong code is not noticed yet: Next leads on to the password form, and only the
        // submit there brings the player back to ZarnIDPopupVerifyPhone. After the right code,
        // Next completes the change with the password typed before.
        Type("Form/Code", "wrong!");
        Tap("Buttons/Next");
        Until(() => Top.Name == "ZarnIDPopupChangePass");
        Engine.Step();
        Type("Form/First", "new secret");
        Type("Form/Second", "new secret");
        Tap("Buttons/Submit");
        Until(() => Top.Name == "ZarnIDPopupVerifyPhone"); // and with the right code there is nothing to type again
        Engine.Step();
        EnterCode();
        Tap("Buttons/Next");
        Until(() => Tip == "Your password is changed");
        // One login covers three changes: the server takes the new address and the new password,
        // and its answer carries the new user name.
        Assert.Equal("Ada Lovelace", Ok(Sdk.LoginWithUserNameAndPass("lovelace@example.org", "new secret")).Data!.NickName);
    }

    [Fact]
    public void AnotherDeviceIsSignedOutAndThenThisOne()
    {
        Accounts.With(world =>
        {
            // Goes straight into the server's world, past the client, so a count of 2 shows that
            // the page has asked the server again. With wants a function that returns something,
            // hence the 0.
            world.Accounts[0].Sessions.Add(new("", "another", "Another", 0)); // since this one has signed in
            return 0;
        });
        Tap("Subs/Settings/Security");
        Until(() => Label("Subs/Security/Devices/Label") == "Signed-in devices: 2");
        Tap("Subs/Security/Devices");
        // Two devices are signed in, but just one row may offer an active exit button.
        // Assert.Single checks that and hands the button over.
        var exits = Top.WorldObject.GetComponentsInChildren<LoginDeviceItem>().Select(item => item.ExitButton).Where(exit => exit.WorldObject.ActiveSelf);
        Assert.Single(exits).OnSubmit();
        Engine.Step();
        Tap("Buttons/Ok");
        Until(() => Tip == "Signed out on that device");
        Tap("Close");
        Assert.Equal("Signed-in devices: 1", Label("Subs/Security/Devices/Label"));

        Tap("Ways/Back", "Subs/Settings/SignOut", "Buttons/Ok");
        // Signing out also closes the page and removes the saved credential, so there is no
        // session left to come back with.
        Assert.Equal((false, false), (VarnelAccountMgr.IsLogin, ZarnIDKeys.IsAnyOpen));
        Assert.Null(VarnelAccountMgr.GetSavedLoginCredential());
    }

    [Fact]
    public void ThePlayerSwitchesToAnotherAccountAndDeletesOneFromTheList()
    {
        // Each login replaces the current player, so after the loop the second number is signed in
        // and choosing the first one is a real switch.
        foreach (var phone in (string[])["13700000001", "13700000002"])
        {
            Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone("86", phone));
            Ok(Sdk.RegisterWithPhone("86", phone, LastCode, Password));
            LoginAccountItemData.AddLoginAccounts(Ok(Sdk.LoginWithUserNameAndPass($"(86){phone}", Password)));
        }

        // The page hands the switch over to the game through this callback. The list records the
        // argument and shows that the call has come.
        List<bool> left = [];
        ThirdPage.LeaveAccount = left.Add;
        Tap("Subs/Settings/Accounts", "Subs/Accounts/Edit");
        RowOf("(86)13700000001").GetComponent<Button>()!.OnSubmit();
        Until(() => left.Count == 1);
        Assert.False(left[0]);
        // The saved session has to survive this logout, as LoginWithLastSession signs in with
        // nothing else.
        VarnelAccountMgr.Logout(clearSavedSession: false);
        Finish(ZarnIDMgr.LoginWithLastSession(_ => { })); // the game starts again with the saved session, which is that of the new account
        Assert.Equal("(86)13700000001", VarnelAccountMgr.MobilePhoneNumber);

        Finish(ZarnIDBasePage.Show(Zarn.ZarnID.PageType.MainPage));
        Engine.Step();
        Tap("Tabs/Settings", "Subs/Settings/Accounts", "Subs/Accounts/Edit");
        RowOf("(86)13700000002").Transform.Find("Delete")!.GetComponent<Button>()!.OnSubmit();
        Engine.Step();
        Assert.Equal("(86)13700000001", Assert.Single(LoginAccountItemData.GetLoginAccounts()).AccountId);
    }

    [Fact]
    public void ASwitchToAnotherAccountIsGivenUpWithThePage()
    {
        // Leaves the client signed in with the e-mail account, while the list holds the phone
        // account to switch to.
        Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone("86", Phone));
        Ok(Sdk.RegisterWithPhone("86", Phone, LastCode, Password));
        LoginAccountItemData.AddLoginAccounts(Ok(Sdk.LoginWithUserNameAndPass($"(86){Phone}", Password)));
        Ok(Sdk.LoginWithUserNameAndPass(Email, Password));
        ThirdPage.LeaveAccount = _ => Assert.Fail("The player has closed the page.");
        Tap("Subs/Settings/Accounts");
        var reply = Hold("loginwithsessionandaccounttype");
        RowOf($"(86){Phone}").GetComponent<Button>()!.OnSubmit();
        // The page may close only after the request has reached the server. Otherwise the test
        // could pass without a late answer ever arriving.
        Until(() => Accounts.Faults.HaveStruck("loginwithsessionandaccounttype"));
        WorldObject.FindComponent<ThirdPage>()!.Close();
        Engine.Step();
        Answer(reply);
        // Checks memory and storage together: the e-mail account is still the current one, and the
        // saved token is still that of its session.
        Assert.Equal((Email, VarnelAccountMgr.Session), (VarnelAccountMgr.Email, VarnelAccountMgr.GetSavedLoginCredential()!.SessionToken));
    }

    /// <summary>
    /// Finds a row by its visible text on the page on top. Single throws if no row or more than one
    /// matches, so the list has to be loaded and its numbers distinct.
    /// </summary>
    static LoginAccountItem RowOf(string phone) => Top.WorldObject.GetComponentsInChildren<LoginAccountItem>().Single(row => row.Account.text == phone);

    /// <summary>
    /// The list starts with an entry that has this account's phone number but an outdated token.
    /// Opening the accounts sub-page has to put the current session into that entry, not add a
    /// second one.
    /// </summary>
    [Fact]
    public void AnAccountCanBeSwitchedBackToAfterItsSessionChanged()
    {
        Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone("86", Phone));
        Ok(Sdk.BindingPhoneNumber("86", Phone, LastCode));
        LoginAccountItemData.AddLoginAccounts(new LoginResult { Data = new LoginData { MobilePhoneNumber = VarnelAccountMgr.MobilePhoneNumber, SessionToken = "replaced" } });
        Tap("Subs/Settings/Accounts");
        Assert.Equal(VarnelAccountMgr.Session, Assert.Single(LoginAccountItemData.GetLoginAccounts()).Session);
    }

    [Fact]
    public void AGameIsShownWithItsDescription()
    {
        Tap("Tabs/Games");
        Top.WorldObject.GetComponentInChildren<GameInfoItem>()!.GetComponent<Button>()!.OnSubmit();
        Engine.Step();
        Assert.StartsWith("Fast air combat", Label("Subs/Game/Text"));
    }

    [Fact]
    public void AnotherGamesWebPageOpensOnceAndOnlyForWhoStillReadsAboutIt()
    {
        var opened = new List<string>();
        Host.Browser = url => opened.Add(url.AbsoluteUri);
        var page = Top.GetComponent<ThirdPage>()!;
        Tap("Tabs/Games");
        ReadAboutIt();
        var held = Hold("getgameurl");
        // The second tap comes while the first request is still held back, and both together may
        // open the browser once.
        Tap("Subs/Game/Go");
        Engine.StepFor(1);
        Tap("Subs/Game/Go");
        Answer(held);
        Until(() => opened.Count > 0);
        Assert.Equal(["https://example.org/"], opened);

        // The player leaves by either way before the answer comes, so the count stays at the 1
        // from above. Ways/Close stands last because both rounds use the same page.
        foreach (var way in (string[])["Ways/Back", "Ways/Close"])
        {
            ReadAboutIt();
            held = Hold("getgameurl");
            Tap("Subs/Game/Go", way);
            Answer(held);
            Assert.Single(opened);
        }

        // Calls the list's action directly with a made-up game. Its symbol differs from the qx4
        // set in the constructor, and its address is filed under the channel chosen there.
        void ReadAboutIt()
        {
            page.Sub_GameList.OnTapInfoAction!(new GameInfoConfig { GameSymbol = "other", Urls = { ["official"] = "https://example.org/" } });
            Engine.StepFor(1);
        }
    }

    [Fact]
    public void CouponsAndOrdersAreListed()
    {
        Tap("Tabs/Purchases", "Subs/Purchases/Coupons");
        Until(() => Top.WorldObject.GetComponentsInChildren<CouponItem>().Count == VarnelAccountMgr.Coupons!.Count);
        var coupon = Top.WorldObject.GetComponentsInChildren<CouponItem>()[0];
        Assert.Equal("Unused", coupon.TState!.text);
        coupon.GetComponent<Button>()!.OnSubmit();
        Engine.Step();
        Assert.Contains("off an order from", Label("Words"));
        Tap("Close");
        // Next spoils a single request, so the second visit to the orders gets a proper answer.
        Accounts.Faults.Next("querydisplayorderlist", new Fault.Status(500));
        Tap("Ways/Back", "Subs/Purchases/Orders");
        // Waits for both the tip and the end of the waiting sign. After a failure the page must
        // not claim that there are no orders; that text belongs to the empty answer of the second
        // visit.
        Until(() => Tip != "" && !Top.Find("Subs/Orders/Waiting")!.WorldObject.ActiveInScene);
        Assert.False(HasNone());
        Tap("Ways/Back", "Subs/Purchases/Orders");
        Until(HasNone);

        static bool HasNone() => Top.Find("Subs/Orders/None")!.WorldObject.ActiveInScene;
    }

    [Fact]
    public void AnotherCouponCanBeChosenForAPurchase()
    {
        Host.IsEditor = true; // has a pay way
        // Null until the payment callback has run, so a payment that never happens can't pass for
        // one with a coupon.
        int? paidWith = null;
        ZarnIDBasePage.ShowPay("#1", "300 diamonds", "¥30", "CNY", 30, (_, _, coupon) => paidWith = coupon);
        Until(() => Label("Order/Coupon/Right") == "CNY ¥5"); // the best one
        // Without this wait, the Hold in RowOf could catch the pop-up's request instead of the one
        // that the list sends.
        Until(() => Accounts.Requests.Any(request => request.Verb == "getcouponinfos")); // the pop-up's own
        var other = RowOf(1);
        other.SelectToggle.IsChecked = true;
        Tap("Choose");
        Assert.Equal("CNY ¥1", Label("Order/Coupon/Right"));
        // Opens the list again without ticking anything. Choose must then keep the ¥1 coupon and
        // not fall back to the ¥5 one that was preselected.
        RowOf(5);
        Tap("Choose", "Pay"); // a look at the list changes nothing
        Assert.Equal(other.CouponInfo!.Id, paidWith);

        // Opens the coupon list and returns the row with this value. Choose is tapped while the
        // reply is held back and must not close the list, since both rows are expected in it
        // afterwards.
        CouponItem RowOf(decimal value)
        {
            var reply = Hold("getcouponinfos");
            Tap("Order/Coupon", "Choose"); // too early to choose
            reply.SetResult();
            Until(() => Top.WorldObject.GetComponentsInChildren<CouponItem>().Count == 2);
            return Top.WorldObject.GetComponentsInChildren<CouponItem>().Single(row => row.CouponInfo!.CouponValue == value);
        }
    }

    [Fact]
    public void TheAccountIsDeletedOnlyAfterTwoQuestionsAndCanBeKept()
    {
        // The first round agrees once and cancels at the second question. The next round starts
        // again at the first question, and after one agreement nothing is marked on the server
        // yet.
        Tap("Subs/Settings/Delete", "Buttons/Right", "Buttons/Cancel", "Subs/Settings/Delete", "Buttons/Right");
        Assert.Null(DeleteAt);
        Tap("Buttons/Right");
        Until(() => Tip == "Your player will be deleted");
        Assert.NotNull(DeleteAt);
        Tap("Subs/Settings/Keep");
        Until(() => Tip == "Your player stays");
        Assert.Null(DeleteAt);
    }

    /// <summary>
    /// Read from the server's world, not from the client. Single throws if there is more than the
    /// constructor's account, so it suits tests that register no other.
    /// </summary>
    long? DeleteAt => Accounts.With(world => world.Accounts.Single().DeleteAt);

    /// <summary>
    /// Pairs a fault with the tip the player reads. A status of 500 and an unreadable answer share
    /// one text, while a missing answer is told as a lost connection.
    /// </summary>
    public static TheoryData<Fault, string> Failures => new()
    {
        { new Fault.Refuse(ErrorCode.NickNameInvalid), "This name is not allowed" },
        { new Fault.Status(500), "The server has a problem. Please try again later." },
        { new Fault.Garbage(), "The server has a problem. Please try again later." },
        { new Fault.DoneButNotAnswered(), "No connection to the server. Check your network and try again." },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void AFailureIsToldAndTheFormWorksAgain(Fault fault, string tip)
    {
        Tap("Subs/Settings/Person", "Subs/Person/UserName");
        Type("Form/First", "Lovelace");
        Type("Form/Second", "Lovelace");
        Accounts.Faults.Next("changenickname", fault);
        // The fault strikes the first submit alone. The second one sends the same names without
        // typing them again, so the form has to stay open and keep its text.
        Submit(tip);
        Submit("Your user name is set");
    }

    [Fact]
    public void AChangeIsToldAndShownThoughItsFormWasClosedMeanwhile()
    {
        Tap("Subs/Settings/Person", "Subs/Person/UserName");
        Type("Form/First", "Lovelace");
        Type("Form/Second", "Lovelace");
        var reply = Hold("changenickname");
        // The form is gone before the server's answer is released, so the tip and the label have
        // to come from code that doesn't need the form.
        Tap("Buttons/Submit", "Close");
        reply.SetResult();
        Until(() => Tip == "Your user name is set");
        Assert.Equal("User name:Lovelace", Label("Subs/Person/UserName/Label"));

        Tap("Subs/Person/RealName");
        Type("Subs/RealNameForm/Name", RealName);
        Type("Subs/RealNameForm/Number", IdCard);
        reply = Hold("realnameverify");
        // The same for a sub-page, which is left with Back instead of being closed.
        Tap("Subs/RealNameForm/Buttons/Ok", "Ways/Back");
        reply.SetResult();
        Until(() => Tip == "Your name is verified");
        Assert.Equal("Real name:verified", Label("Subs/Person/RealName/Label"));
    }

    [Fact]
    public void ASecondClickDoesNotSpoilTheFirst()
    {
        Tap("Subs/Settings/Person", "Subs/Person/Phone");
        Type("Form/Phone", Phone);
        EnterCode();
        var replies = new[] { HoldSubmit(), HoldSubmit() }; // the second one still has the session that the first one replaces
        foreach (var reply in replies)
        {
            reply.SetResult();
            // No engine step runs during the sleep, so the replies pile up and the next Until
            // meets both.
            Thread.Sleep(50); // both arrive in the same frame
        }

        Until(() => VarnelAccountMgr.MobilePhoneNumber != null);
        // The reply to the outdated session must not replace the first one's success with a
        // failure.
        Assert.Equal("Your phone number is linked", Tip);

        // Waits until the held request has arrived before it returns, so the two submits reach the
        // server one after the other.
        TaskCompletionSource HoldSubmit()
        {
            var reply = Hold("bindingphonenumber");
            Tap("Buttons/Submit");
            Until(() => Accounts.Faults.HaveStruck("bindingphonenumber"));
            return reply;
        }
    }

    /// <summary>
    /// Feeds null entries and extreme numbers into the client's state and opens the pages that read
    /// them. The smallest long is a trap for sorting, as negating it overflows.
    /// </summary>
    [Fact]
    public void OddValuesOfTheServerLeaveThePageWhole()
    {
        const string Reply = """
            { "Email": "ada@example.org", "PasswordUpdateTime": 1700000000000000, "Coupons": [null], "RoleInfos": [null],
              "LoginDeviceInfos": [null, { "DeviceName": "old", "LoginTime": -9223372036854775808 }, { "DeviceName": "new", "LoginTime": 1700000000000 }] }
            """;
        VarnelAccountMgr.SetLoginResult(Json.To<LoginData>(Reply)!, AccountType.Official);
        Tap("Subs/Settings/Security", "Subs/Security/Devices");
        // Three entries went in, the null one is dropped, and the order is newest first although
        // the older one came first.
        Assert.Equal(["new", "old"], Top.WorldObject.GetComponentsInChildren<LoginDeviceItem>().Select(item => item.NameText.text));
        Assert.False(VarnelAccountMgr.HasRoleInfo("1"));
        Assert.DoesNotContain("Exception", Logged);
    }

    /// <summary>
    /// Submits the form on top and waits for its tip. The tip must not show these words already, or
    /// the wait ends before the reply is there.
    /// </summary>
    static void Submit(string tip)
    {
        Tap("Buttons/Submit");
        Until(() => Tip == tip);
        Engine.Step();
    }

    /// <summary>Lets the server send a code and types it.</summary>
    void EnterCode()
    {
        // Counted before the tap, so that LastCode below is the new code and not one sent earlier
        // in the same test. The countdown on the button shows that the client has handled the
        // reply too.
        var codes = Accounts.Outbox.Count;
        Tap("Form/Code/GetCode/Label");
        Until(() => Accounts.Outbox.Count > codes && Label("Form/Code/GetCode/Label").StartsWith("Again in"));
        Type("Form/Code", LastCode);
    }

    /// <summary>
    /// Expects the pop-up that asks for a code on top, and returns once the pop-up called next has
    /// taken its place.
    /// </summary>
    void ProveIdentity(string next)
    {
        EnterCode();
        Tap("Buttons/Next");
        Until(() => Top.Name == next);
        Engine.Step();
    }
}
