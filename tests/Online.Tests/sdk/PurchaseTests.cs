/*
 * Runs purchases from the signed order through charge, verification, delivery and consumption, and
 * breaks them off at different steps. SignIn starts the game on a SimulatedPhone with a guest
 * account and points it at the test game server; StartAgain repeats that and runs the recovery.
 * Buy goes straight to ZarnIDMgr.Pay, while the tests that call PreparePages go through the real
 * pages. Phone steps are steered by phone.Decide and server steps by Accounts.Faults. Results are
 * read from the server's world, where Buyer is the player and Orders has the top-ups as well.
 */
using Newtonsoft.Json.Linq;
using Phones;
using Servers.Game;
using Servers.Sdk;
using UIBinding;
using Zarn;
using Zarn.GameFramework;
using Zarn.Varnel;
using Zarn.ZarnID;

namespace QX4.Tests.Sdk;

/// <summary>Purchases on a simulated phone against the stand-in servers. Whatever breaks off, what was charged is delivered once.</summary>
public sealed class PurchaseTests : SdkClientFixture
{
    const string Verify = "verifysdkpaydatawithroleid";
    /// <summary>
    /// Holds back replies and payments until a test lets them go. Continuations run asynchronously,
    /// so that SetResult does not run the waiting code inside the test's own call.
    /// </summary>
    readonly TaskCompletionSource released = new(TaskCreationOptions.RunContinuationsAsynchronously);
    SimulatedPhone phone = null!;

    public PurchaseTests()
    {
        // AssertNothingLeaked searches the log, so both switches make it as talkative as possible.
        Log.MinimumLevel = LogLevel.Verbose;
        AsyncJsonRPC.ShowLog = true;
        SignIn(Channel.Huawei);
    }

    /// <summary>
    /// Nobody exists on the game server before the first delivery, so a player without diamonds is
    /// returned until then. A second player would throw, which also catches a delivery to the wrong
    /// role.
    /// </summary>
    Player Buyer => Accounts.With(world => world.Players.SingleOrDefault()) ?? new Player(0, "", 0);

    public override void Dispose()
    {
        // Whatever still waits is let go before the base class tears down what it depends on.
        released.TrySetResult();
        base.Dispose();
    }

    [Fact]
    public void ThePlayerBuysDiamondsInTheShop()
    {
        PreparePages();
        IAPManager.RequestInterval = 0;
        LunoEnvManager.Inst.Env.Run("luaPageMgr:ShowBasePage('ShopPage')");
        var page = PageMgr.CurrentBasePage!.Transform;
        Until(() => Shown("Window/Offers/60 diamonds/Price/Label") == "$0.99"); // from the store's catalogue
        page.Find("Window/Offers/60 diamonds")!.GetComponent<Button>()!.OnSubmit();
        Until(() => WorldObject.FindComponent<ZarnIDPopupPay>().Exists());
        Engine.Step();
        Assert.Equal(("60 diamonds", "$0.99"), (AccountScreens.Label("Order/Item/Name"), AccountScreens.Label("Order/Item/Price")));
        AccountScreens.Tap("Pay");
        Until(() => AccountScreens.Tip == "Thank you! Your purchase is complete.");
        // The server is credited first and the open page follows, so the two are awaited one after
        // the other.
        Until(() => Buyer.Diamond == 60);
        Until(() => Shown("Window/Owned/Count") == "60");
        AssertNothingLeaked();

        string Shown(string path) => page.Find(path)!.GetComponent<Text>()!.text;
    }

    /// <summary>The store only takes what is missing in the balance, which then pays for the product with the same coupon.</summary>
    [Fact]
    public void ACouponAndTheBalancePayTheirPart()
    {
        SignIn(Channel.Official);
        PreparePages();
        ZarnIDMgr.ChannelId = "official";
        IAPManager.PurchaseProduct("gems300");
        // The coupons arrive after the popup has opened, so waiting for the page alone would be
        // too early.
        Until(() => AccountScreens.Top.Name == nameof(ZarnIDPopupPay) && AccountScreens.Label("Order/Coupon/Right") == "CNY ¥5");
        Assert.Equal(("¥20", "Balance: <color=#FF0000>10.00</color>"), (AccountScreens.Label("Due"), AccountScreens.Label("Order/Balance")));
        AccountScreens.Tap("Pay");
        Until(() => Buyer.Diamond == 300);
        // The top-up is created before the purchase that it makes possible, so it comes first in
        // Orders.
        var (charged, bought) = Accounts.With(world => (world.Orders[0], world.Orders[1]));
        // With the coupon the product costs 25. The balance of 10 covers part of it, so the store
        // is charged 25 - 10 = 15.
        Assert.Equal((true, 15m, 25m), (charged.IsRecharge, charged.Price, bought.Price - bought.CouponPrice));
        // 10 + 15 - 25 = 0: the top-up has been spent in full.
        Assert.Equal(0, Ok(Sdk.QueryBalance(PayWay.AliPay, null)).Data!.Balance);
    }

    [Fact]
    public void ACouponLeadsToTheShop()
    {
        SignIn(Channel.Official);
        PreparePages();
        ZarnIDMgr.ChannelId = "official";
        LunoEnvManager.Inst.Env.Run("luaPageMgr:ShowBasePage('SettingsPage', { Tab = 'Account' })");
        Engine.Step();
        PageMgr.CurrentBasePage!.WorldObject.GetComponentsInChildren<Button>().First(button => button.WorldObject.Name == "Open").OnSubmit();
        Until(() => ZarnIDBasePage.Page_Cur.Exists());
        Engine.Step();
        AccountScreens.Tap("Tabs/Purchases", "Subs/Purchases/Coupons");
        Until(() => Coupons().Count == 5);
        // Five coupons are listed but only two can be used now. The first row has to be one of
        // them, as its button is pressed next.
        Assert.Equal(2, Coupons().Count(coupon => coupon.UseButton!.ActiveSelf));
        Coupons()[0].UseButton!.GetComponent<Button>()!.OnSubmit();
        Until(() => WorldObject.Find("ShopPage").Exists() && !ZarnIDBasePage.Page_Cur.Exists());

        // Looks the rows up anew at each call, because they appear only when the server has
        // answered.
        static List<CouponItem> Coupons() => AccountScreens.Top.WorldObject.GetComponentsInChildren<CouponItem>();
    }

    /// <summary>Two fingers can leave the button in the same frame, and the server may still be asked for the coupons.</summary>
    [Fact]
    public void PayPressedTwiceAndAtOnceBuysOnceAndWithTheCoupon()
    {
        SignIn(Channel.Official);
        PreparePages();
        ZarnIDMgr.ChannelId = "official";
        // Nothing releases this reply before Dispose, so the purchase has to get its coupon
        // without it.
        Accounts.Faults.Next("getcouponinfos", new Fault.Delay(released.Task));
        IAPManager.PurchaseProduct("gems300");
        Until(() => AccountScreens.Top.Name == nameof(ZarnIDPopupPay) && Accounts.Faults.HaveStruck("getcouponinfos"));
        var pay = AccountScreens.Top.Find("Pay")!.GetComponent<Button>()!;
        pay.OnSubmit();
        // No engine step lies between the two submits, so both fall into the same frame.
        pay.OnSubmit();
        Until(() => Buyer.Diamond > 0);
        // Gives a second purchase time to show up before the amounts are checked.
        Engine.StepFor(1);
        // A double purchase would give 600 diamonds and a sum of 50. The top-up is left out of the
        // sum, since it is an order too but buys no product.
        Assert.Equal((300, 25m), (Buyer.Diamond, Accounts.With(world => world.Orders.Where(order => !order.IsRecharge).Sum(order => order.Price - order.CouponPrice))));
    }

    [Fact]
    public void TheNextPlayerDoesNotPayForWhatTheLastOneHasChosen()
    {
        var released = new TaskCompletionSource();
        PreparePages();
        // The answer is held back, so the role can change while the purchase is still waiting for
        // its signed order.
        Accounts.Faults.Next("IAPLogic:GetOrderSign", new Fault.LateAnswer(released.Task));
        IAPManager.PurchaseProduct("gems300");
        Until(() => AccountScreens.Top.Name == nameof(ZarnIDPopupPay));
        AccountScreens.Tap("Pay");
        Until(() => Accounts.Faults.HaveStruck("IAPLogic:GetOrderSign"));
        ZarnIDMgr.RoleId = "another player";
        released.SetResult();
        Until(() => PageHelperProxy.InputEnabled);
        // Input is enabled again once the purchase has been given up. The extra time in real
        // seconds lets a wrongly created order arrive before the count.
        var end = DateTime.UtcNow.AddSeconds(0.3);
        Until(() => DateTime.UtcNow > end);
        Assert.Equal(0, Accounts.With(world => world.Orders.Count));
    }

    [Fact]
    public void APurchaseIsChargedVerifiedConsumedAndDelivered()
    {
        var result = Finish(Buy());
        Assert.Equal((0, "0.99", PayType.BuyItem), (result.Code, $"{result.Data!.Price}", result.Data.PayType));
        // No purchase is left at the store, which shows that it was consumed there after the
        // delivery.
        Assert.Equal((60, 0), (Buyer.Diamond, Accounts.With(world => world.StorePurchases.Count)));
        Assert.Equal(NotifyStatus.Notified, Ok(Sdk.QueryDisplayOrderList()).Data!.Single().NotifyStatus);
        // The order was noted in this file along the way and has to be removed at the end, or the
        // next start would take it up again.
        Assert.Equal("[]", File.ReadAllText(VarnelMgr.UncompletedOrderNoFilePath));
        AssertNothingLeaked();
    }

    /// <summary>The game is killed just before or after a step takes effect, and the request may still arrive after the next start.</summary>
    [Theory]
    [InlineData("IAPLogic:GetOrderSign", false, 0)]
    [InlineData("createorder", false, 0)]
    [InlineData("createorder", true, 0)]
    [InlineData("pay", true, 60)]
    [InlineData(Verify, false, 60)]
    [InlineData(Verify, true, 60)]
    [InlineData("consumeOrder", false, 60)]
    [InlineData("consumeOrder", true, 60)]
    [InlineData(GameServer.DeliveryPath, false, 60)]
    [InlineData(GameServer.DeliveryPath, true, 60)]
    [InlineData("consumeorder", false, 60)]
    [InlineData("consumeorder", true, 60)]
    public void AKilledGameDeliversAtItsNextStart(string step, bool isDone, int diamonds)
    {
        // These two are methods of the phone, so Decide breaks them off; the other steps are
        // requests to a server and take a fault. Case matters: consumeOrder is the phone's method,
        // consumeorder the server's verb.
        if (step is "pay" or "consumeOrder")
        {
            var isReached = false;
            phone.Decide = (_, method) =>
            {
                isReached |= method == step;
                // A step that is done takes effect unheard, and one that is not done never ends.
                // The methods before and after it succeed.
                return Task.FromResult(method != step ? Outcome.Succeeds : isDone ? Outcome.SucceedsUnheard : Outcome.NeverEnds);
            };
            // The purchase is cut off on purpose and may never complete, so only the moment when
            // the step is reached is awaited.
            Buy().Forget();
            Until(() => isReached);
        }
        else
        {
            Accounts.Faults.Next(step, isDone ? new Fault.DoneButNotAnswered() : new Fault.Delay(released.Task));
            Buy().Forget();
            Until(() => Accounts.Faults.HaveStruck(step));
        }

        StartAgain();
        // The first start recovers while a delayed request is still under way. Then the request
        // arrives, and the second start has to cope with what it left behind without delivering
        // again.
        released.TrySetResult();
        StartAgain();
        AssertDelivered(diamonds);
    }

    /// <summary>The game goes on. What its own retry cannot repair, the next start does.</summary>
    [Theory]
    [InlineData("createorder", 0)]
    [InlineData(Verify, 60)]
    [InlineData(GameServer.DeliveryPath, 60)]
    [InlineData("consumeorder", 60)]
    public void AFailingServerDelaysTheDelivery(string step, int diamonds)
    {
        foreach (var fault in (Fault[])[new Fault.Status(500), new Fault.Garbage(), new Fault.Refuse(ErrorCode.PermissionDenied)])
        {
            Accounts.Faults.Next(step, fault);
            // A failure in createorder comes before the charge, so the purchase fails. After the
            // charge it counts as successful, even though its delivery is still open.
            Assert.Equal(diamonds > 0, Finish(Buy()).Successful);
        }

        StartAgain();
        // There is one purchase for each of the three faults, so rows with 60 expect 180 diamonds.
        AssertDelivered(3 * diamonds);
    }

    [Fact]
    public void AnUnconfirmedDeliveryStopsNoOther()
    {
        foreach (var deliveries in (int[])[2, 3]) // of the purchase itself, then of everything that is undelivered
        {
            for (var i = 0; i < deliveries; i++) Accounts.Faults.Next(GameServer.DeliveryPath, new Fault.Status(500));
            Assert.True(Finish(Buy()).Successful);
            // Waits for the deliveries that go on in the background, so that their faults do not
            // strike the calls below.
            Until(() => Accounts.Faults.HaveStruck(GameServer.DeliveryPath));
        }

        // Strikes the confirmation of the first order only. The second one has to be handled all
        // the same.
        Accounts.Faults.Next("consumeorder", new Fault.Status(500));
        Ok(Sdk.SupplyOrders());
        Assert.Equal(120, Buyer.Diamond);
        // Both orders have brought their 60 diamonds, but the first is not marked as delivered
        // because its confirmation failed.
        Assert.Equal([false, true], Accounts.With(world => world.Orders.Select(order => order.IsDelivered).ToList()));

        var row = Ok(Sdk.QueryDisplayOrderList()).Data![1];
        Accounts.Faults.Next("consumeorder", new Fault.Garbage());
        Ok(Sdk.SupplyOrder(row));
        // SupplyOrder succeeds although the confirmation was garbage, so the row has to go on
        // showing that the order is open.
        Assert.Equal(NotifyStatus.Unnotified, row.NotifyStatus);
    }

    [Fact]
    public void APaymentThatTookTooLongIsDeliveredAllTheSame()
    {
        phone.Decide = async (_, method) =>
        {
            // Only the payment is held; other phone methods succeed at once.
            if (method == "pay") await released.Task;
            return Outcome.Succeeds;
        };
        var purchase = Buy();
        Until(() => phone.Calls.Exists(call => call.Contains(".pay(")));
        // Passes the time limit for a phone call, so the caller gets a timeout while the payment
        // itself is still open.
        Engine.StepFor(121);
        Assert.Equal(VarnelErrorCode.CallSDKMethodTimeout, (VarnelErrorCode)Finish(purchase).Code);
        released.TrySetResult();
        // The caller has already been told of the timeout, so the late result has to be delivered
        // without anyone waiting for it.
        Until(() => Accounts.With(world => world.Orders[0].IsDelivered));
        AssertDelivered(60);
    }

    /// <summary>The store takes what is missing in the balance, and the player waits for the product.</summary>
    [Fact]
    public void ATopUpThatTookTooLongBuysTheProductAllTheSame()
    {
        SignIn(Channel.Official);
        PreparePages();
        phone.Decide = async (_, method) =>
        {
            if (method == "pay") await released.Task;
            return Outcome.Succeeds;
        };
        IAPManager.PurchaseProduct("gems300");
        Until(() => AccountScreens.Top.Name == nameof(ZarnIDPopupPay));
        AccountScreens.Tap("Pay");
        Until(() => phone.Calls.Exists(call => call.Contains(".pay(")));
        // The same timeout as for a direct purchase, but here the late payment only fills the
        // balance, from which the product still has to be bought.
        Engine.StepFor(121);
        released.TrySetResult();
        Until(() => Buyer.Diamond == 300 && AccountScreens.Tip == "Thank you! Your purchase is complete.");
    }

    /// <summary>
    /// A delivery needs an explicit code of 0. A reply without one must not pass because a missing
    /// number defaults to 0.
    /// </summary>
    [Theory]
    [InlineData("""{ "code": 0 }""", true)]
    [InlineData("""{ "code": 5 }""", false)]
    [InlineData("{}", false)]
    [InlineData("null", false)]
    [InlineData("", false)]
    public void OnlyTheGameServersConsentIsADelivery(string reply, bool isDelivered) =>
        Assert.Equal(isDelivered, Finish(VarnelMgr.Delivery($"{Url}/{Replying(reply)}", "{}")).Successful);

    [Fact]
    public void AStoreThatListsNothingIsRecoveredFromTheFile()
    {
        SignIn(Channel.Official);
        Accounts.Faults.Next(Verify, new Fault.Status(500));
        Assert.True(Finish(Buy(PayWay.AliPay)).Successful);
        // The purchase has been charged but could not be verified, so nothing is delivered yet and
        // the order has to come back from the file.
        Assert.Equal(0, Buyer.Diamond);
        StartAgain();
        AssertDelivered(60);
    }

    /// <summary>AliPay lists no purchases, so the order has to be known before it charges: from the file, or from the server if the disk is full.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStoreThatListsNothingMayChargeWhileTheGameIsKilled(bool canWrite)
    {
        SignIn(Channel.Official);
        // A directory in the place of the file makes writing it fail, as a full disk would.
        if (!canWrite) Directory.CreateDirectory(VarnelMgr.UncompletedOrderNoFilePath);
        phone.Decide = (_, method) => Task.FromResult(method == "pay" ? Outcome.SucceedsUnheard : Outcome.Succeeds);
        Buy(PayWay.AliPay).Forget();
        // The charge is the last thing that happens before the kill, as its result is not heard by
        // the game.
        Until(() => Accounts.With(world => world.StorePurchases.Count == 1));
        StartAgain();
        AssertDelivered(60);
    }

    [Fact]
    public void ThePlayerHasAnUnpaidOrderCheckedAgain()
    {
        SignIn(Channel.Official);
        PreparePages();
        // The payment is made but its result stays unheard, so the order still looks unpaid to the
        // player.
        phone.Decide = (_, _) => Task.FromResult(Outcome.SucceedsUnheard);
        Buy(PayWay.AliPay).Forget();
        Until(() => Accounts.With(world => world.StorePurchases.Count == 1));
        var detail = Show<OrderInfo>("OrderInfo");
        detail.UpdateInfo(Ok(Sdk.QueryDisplayOrderList()).Data!.Single());
        // The update button has the order checked again, which finds the payment and delivers it.
        detail.UpdateOrderButton.OnSubmit();
        Until(() => Buyer.Diamond == 60);
    }

    [Fact]
    public void OrdersAreLoadedPageByPage()
    {
        // One more than a page of ten, so that a second page with a single row is needed.
        for (var i = 0; i < 11; i++) Finish(Buy());
        PreparePages();
        var list = Show<ZarnIDSubOrderList>("OrderList");
        list.Refresh();
        Until(() => !list.IsLoading);
        Assert.Equal(10, list.OrderItems.Count);
        foreach (var _ in (int[])[1, 2, 3]) Finish(list.QueryDisplayOrderList());
        // The refresh and three more loads would make four requests. Three show that the list
        // stops asking once it has reached the end.
        Assert.Equal((11, 3), (list.OrderItems.Count, Accounts.Requests.Count(request => request.Verb == "querydisplayorderlist")));
        list.Refresh();
        Until(() => !list.IsLoading);
        // Only active rows count, so a row left over from the longer list has to be hidden or
        // gone.
        Assert.Equal(10, list.OrderItems.Count(row => row.WorldObject.ActiveSelf));
    }

    /// <summary>However long the list has grown, the same short pull at its end loads more.</summary>
    [Fact]
    public void AFingerReachesTheOldestOrder()
    {
        // The orders are put into the server's world directly, which spares 120 purchases. The
        // returned 0 is not used; With merely expects a result.
        Accounts.With(world =>
        {
            var order = new Order("", "", ZarnIDMgr.RoleId!, "", "local", "huawei", "1.0", "gems60", 0, "60 diamonds", "USD", "Huawei", "", "", 0);
            world.Orders.AddRange(Enumerable.Range(0, 120).Select(i => order with { OrderNo = $"{i}" }));
            return 0;
        });
        PreparePages();
        var hand = new ManualInput();
        Input.Source = hand;
        var list = Show<ZarnIDSubOrderList>("OrderList");
        list.Refresh();
        // With ten orders to a page, eleven pulls load the rest after the refresh. The limit of 20
        // ends the loop if a pull loads nothing.
        for (var pull = 0; pull < 20 && list.OrderItems.Count < 120; pull++)
        {
            Until(() => !list.IsLoading);
            list.OrderListScrollRect.VerticalNormalizedPosition = 0;
            // The finger starts at 30% of the screen height and moves up by 5% a frame, the same
            // distance at each pull however long the list is.
            for (var way = 0f; way < 0.5f; way += 0.05f)
            {
                hand.Touch(0, new Vector2(Screen.Width / 2f, Screen.Height * (0.3f + way)));
                Engine.Step();
            }

            hand.Lift(0);
            // Lifting the finger is what ends the pull; the half second lets the list react to it.
            Engine.StepFor(0.5f);
        }

        Assert.Equal(120, list.OrderItems.Count);
    }

    /// <summary>
    /// Names the visible parts, in the order in which they are collected below. A status that the
    /// client does not know shows none of them.
    /// </summary>
    [Theory]
    [InlineData(PayStatus.Unpaid, "Product Coupon Need Update")]
    [InlineData(PayStatus.Paid, "Time Product Coupon Supplement")]
    [InlineData(PayStatus.Cancelled, "Product")]
    [InlineData(PayStatus.Refunded, "")]
    [InlineData((PayStatus)9, "")] // of a newer server
    public void AnOrderShowsWhatItsStateAllows(PayStatus status, string shown)
    {
        PreparePages();
        var detail = Show<OrderInfo>("OrderInfo");
        // Unpaid and Paid switch on different parts first, so a part that the last status fails to
        // hide shows up in the comparison.
        foreach (var state in (PayStatus[])[PayStatus.Unpaid, PayStatus.Paid, status]) // nothing of the orders before may stay
            detail.UpdateInfo(new DisplayOrderData { PayStatus = state, Currency = "CNY", Price = 30, CouponPrice = 5, ProductName = "A", IsTest = true });
        WorldObject[] parts = [
            .. new[] { detail.PayTime, detail.PriceProduct, detail.PriceCoupon, detail.PriceNeed }.Select(label => label.Transform.Parent!.WorldObject),
            detail.CancelButton.WorldObject, detail.SupplementButton.WorldObject, detail.UpdateOrderButton.WorldObject];
        Assert.Equal(shown, string.Join(' ', parts.Where(part => part.ActiveSelf).Select(part => part.Name)));
        // The amount due is 30 - 5 = 25, and a test order is marked behind its name.
        Assert.Equal(("A [Test]", "CNY ¥25"), (detail.ItemName.text, detail.PriceNeed.text));
    }

    [Fact]
    public void ACancelledPaymentCostsAndGivesNothing()
    {
        phone.Decide = (_, _) => Task.FromResult(Outcome.IsCancelled);
        Assert.Equal(VarnelErrorCode.IapUserCancel, (VarnelErrorCode)Finish(Buy()).Code);
        AssertDelivered(0);
    }

    /// <summary>As an order in yuan that the balance of 10 covers, then one that it does not.</summary>
    [Fact]
    public void TheBalancePaysAndIsToppedUp()
    {
        var paid = Finish(Buy(microPrice: 6_000_000, currency: "CNY"));
        // 6,000,000 micro units are 6 yuan, which the balance of 10 covers, so the store is not
        // asked to charge anything.
        Assert.Equal(("PurchaseSuccess", PayStatus.Paid, 0), (paid.Msg, paid.Data!.PayStatus, phone.Calls.Count(call => call.Contains(".pay("))));
        Assert.Equal(4, Ok(Sdk.QueryBalance(PayWay.Huawei, null)).Data!.Balance);

        var recharge = Finish(Buy(product: "gems300", microPrice: 30_000_000, currency: "CNY"));
        // The product costs 30 and the balance is 4, so the store takes 26.
        Assert.Equal((PayType.Recharge, 26m), (recharge.Data!.PayType, recharge.Data.Price));
        // 4 + 26 = 30: called like this, Pay only tops up the balance, and buying the product is
        // left to the caller.
        Assert.Equal(30, Ok(Sdk.QueryBalance(PayWay.Huawei, null)).Data!.Balance);
    }

    [Fact]
    public void EveryVerbIsAccepted()
    {
        // Two faults, for the delivery within the purchase and for the retry that follows it. The
        // order is then paid but not delivered, as SupplyOrder needs it below.
        Accounts.Faults.Next(GameServer.DeliveryPath, new Fault.Status(500));
        Accounts.Faults.Next(GameServer.DeliveryPath, new Fault.Status(500));
        var order = Finish(Buy()).Data!;
        Until(() => Accounts.Faults.HaveStruck(GameServer.DeliveryPath)); // the second delivery goes on in the background
        var row = Ok(Sdk.QueryDisplayOrderList()).Data!.Single();
        Assert.Equal((PayStatus.Paid, NotifyStatus.Unnotified), (row.PayStatus, row.NotifyStatus));
        // Delivers again and brings the status in the same row object up to date.
        Ok(Sdk.SupplyOrder(row));
        Assert.Equal((NotifyStatus.Notified, 60), (row.NotifyStatus, Buyer.Diamond));

        Assert.Equal(order.OrderNo, Ok(Sdk.QueryOrder(order.PurchaseToken)).Data!.OrderNo);
        Ok(Sdk.YYBCancelPay(order.PurchaseToken));
        Ok(Sdk.SupplyOrders());
        var verified = Finish(Sdk.IAPServer.VerifySDKPayDataAsync(Sdk.AppId, "huawei", "Huawei", Accounts.Keys.PayResult(order.OrderNo!), order.OrderNo, null));
        Assert.Equal(order.OrderNo, verified!.Data!.Single()["orderNo"]);
        // Compares the server's iap verbs with those that were requested. A verb added to the
        // server fails this test until a call for it is added here.
        Assert.Equal(
            SdkServer.Verbs.Where(verb => verb.Key.StartsWith("iap/", StringComparison.Ordinal)).Select(verb => verb.Value.Name).Order(),
            Accounts.Requests.Select(request => request.Verb).Intersect(SdkServer.Verbs.Where(verb => verb.Key.StartsWith("iap/")).Select(verb => verb.Value.Name)).Order());
    }

    /// <summary>
    /// Puts the game on a phone of the given channel and signs a guest in. The identity goes to
    /// Sdk, Identifys and ZarnIDMgr, and the server id in GameConfig and Sdk has to match the entry
    /// written to the settings, or requests would not find the test game server.
    /// </summary>
    void SignIn(Channel channel)
    {
        if (phone != null) Restart(); // the game stays with the phone on which it was started
        phone = new SimulatedPhone(Accounts, channel);
        phone.PlugIn();
        Sdk.InitSDK(channel.Id, "1.0", null);
        var account = Ok(Sdk.GuestLogin("desk")).Data!;
        Identifys.SetUserToken(account.UserToken, account.RoleId);
        ZarnIDMgr.RoleId = account.RoleId;
        GameConfig.ChannelId = channel.Id;
        GameConfig.ServerId = "local";
        Sdk.ServerId = "local";
        Settings.Set("server.development", $"local={Url}{GameServer.Path}");
        ServerConfig.SetServerAddress(new JObject { ["ServerList"] = new JArray() });
    }

    /// <summary>
    /// Needed before a test shows pages or parts of them. The text and page loaders are set before
    /// the language is loaded and the scripts start.
    /// </summary>
    static void PreparePages()
    {
        (TextBinding.I18NModifier, PageMgr.PageLoader) = (LanguageManager.GetValue, Zarn.Loader.UIPrefabLoader);
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        AccountScreens.Prepare();
        LunoEnvManager.Inst.Init();
    }

    static T Show<T>(string part) where T : SceneBehaviour
    {
        // The part is placed under the account page's UIParent, so PreparePages has to come first.
        var shown = Engine.Instantiate(Assets.Load<WorldObject>($"zarnid_res_part_{part}").Asset!, ZarnIDBasePage.UIParent);
        shown.SetActive(true);
        return shown.GetComponent<T>()!;
    }

    /// <summary>
    /// Restarts on the same channel, then recovers in two steps: first the purchases that were not
    /// completed, then the orders that were not delivered.
    /// </summary>
    void StartAgain()
    {
        SignIn(phone.Channel);
        Finish(ZarnIDMgr.QueryUncompletedOrder());
        Finish(ZarnIDMgr.SupplyOrders());
    }

    /// <summary>
    /// The game server signs the order before anything is paid. Prices are in millionths, so the
    /// default of 990,000 is 0.99.
    /// </summary>
    static async Task<PayResult> Buy(PayWay payWay = PayWay.Huawei, string product = "gems60", long microPrice = 990_000, string currency = "USD")
    {
        var signed = await AsyncJsonRPC.Request(
            "IAPLogic:GetOrderSign", "local", GameConfig.ChannelId, product, 0, "Gems", payWay.ToStringFast(), microPrice, currency, 0, null);
        return await ZarnIDMgr.Pay(Json.To<IapOrderSignResult>(signed.ToString())!);
    }

    /// <summary>
    /// Counts only fit purchases of 60 diamonds: 180 diamonds expect three delivered orders. The
    /// sum runs over all players, so a delivery to a wrong one shows as well.
    /// </summary>
    void AssertDelivered(int diamonds)
    {
        Assert.Equal(diamonds, Accounts.With(world => world.Players.Sum(player => player.Diamond)));
        Assert.Equal(diamonds / 60, Accounts.With(world => world.Orders.Count(order => order.IsDelivered)));
        AssertNothingLeaked();
    }

    /// <summary>Neither the log nor a file has the proof of a payment, but for the unfinished-orders file.</summary>
    void AssertNothingLeaked()
    {
        var orders = Accounts.With(world => world.Orders.ToList());
        // Collects for each order its purchase token, the receipt in its pay result and its
        // delivery seal, and adds the signature of each request.
        var secrets = orders.SelectMany(order => (string[])[order.PurchaseToken, JObject.Parse(Accounts.Keys.PayResult(order.OrderNo))["receipt"]!.ToString(), Accounts.Keys.Seal("delivery", order.OrderNo)])
            .Concat(Accounts.Requests.Select(request => request.Sign));
        // Reads the files in the data folder and its subfolders except the unfinished-orders file,
        // and searches the captured log with them.
        var texts = Directory.EnumerateFiles(Host.DataFolder, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(VarnelMgr.UncompletedOrderNoFileName)).Select(File.ReadAllText).Append(Logged).ToList();
        foreach (var secret in secrets) Assert.All(texts, text => Assert.DoesNotContain(secret, text));
    }
}
