/*
 * Follows orders on the SDK server from creation to delivery, with payment, coupons, balance,
 * signatures and the paged list. Requests go out through the fixture, where Ok expects success and
 * Refused a given error code. Meanwhile the tests move the clock with Pass, queue faults and look
 * into the server's world through With. Session token, order number and purchase token from one
 * reply are the input of later calls.
 */
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace QX4.Tests.StandIns;

public class SdkServerOrderTests : SdkServerFixture
{
    [Fact]
    public async Task APaidOrderIsOfferedForDeliveryUntilItIsConsumed()
    {
        var login = await Register();
        var order = await Ok("createorder", SignedOrder(login, "0.99", "USD"));
        var (number, token) = ($"{order["orderNo"]}", $"{order["purchaseToken"]}");
        string[] mine = [$"{login["sessionToken"]}", "official", "local"];
        await Refused(ErrorCode.OrderNotPaid, "supplyorder", token);
        await Refused(ErrorCode.OrderNotPaid, "consumeorder", token);

        Pass(TimeSpan.FromDays(1));
        // The server books the payment but the client sees a failed request, so the paid order has
        // to come back through supplyorders.
        Server.Faults.Next("verifysdkpaydatawithroleid", new Fault.DoneButNotAnswered());
        await Assert.ThrowsAsync<HttpRequestException>(() => Desk.Send("verifysdkpaydatawithroleid", Server.Keys.PayResult(number), number, ""));
        var supply = Assert.Single((await Ok("supplyorders", mine)).AsArray())!;
        Assert.Equal(number, Server.Keys.Unseal("delivery", $"{JsonNode.Parse($"{supply["jsonContent"]}")!["sign"]}"));

        // Pay results can also go as a JSON array without an order number. The reply is then an
        // array too, whose entry has the purchase token while the order waits and a null
        // jsonContent once it is consumed.
        string[] unfinished = [$"[{Server.Keys.PayResult(number)}]", "", ""];
        Assert.Equal(token, $"{(await Ok("verifysdkpaydatawithroleid", unfinished))[0]!["orderPurchaseToken"]}");
        await Ok("consumeorder", token);
        await Ok("consumeorder", token);
        Assert.Empty((await Ok("supplyorders", mine)).AsArray());
        Assert.Null((await Ok("verifysdkpaydatawithroleid", unfinished))[0]!["jsonContent"]);
        await Refused(ErrorCode.OrderAlreadyNotified, "supplyorder", token);
    }

    [Fact]
    public async Task ATooSmallBalanceIsToppedUpOnceAndThenPays()
    {
        var login = await Register();
        var coupon = $"{login["coupons"]![0]!["id"]}"; // 5 off from 30, beside a balance of 10
        await Refused(ErrorCode.CouponMinOrderAmountError, "createorder", SignedOrder(login, "29", couponId: coupon));
        var request = SignedOrder(login, "30", couponId: coupon);
        // 30 less the coupon's 5 is 25, and the balance covers 10 of that, so the reply is an
        // unpaid recharge of 15.
        var recharge = await Ok("createorder", request);
        Assert.Equal((1, 0, 15m), ((int)recharge["payType"]!, (int)recharge["payStatus"]!, (decimal)recharge["price"]!));

        // The second notice must add nothing: 10 + 15 = 25 pays the order exactly and leaves 0,
        // where a double credit would leave 15.
        await Desk.NotifyAsStore($"{recharge["orderNo"]}");
        await Desk.NotifyAsStore($"{recharge["orderNo"]}");
        var order = await Ok("createorder", request);
        Assert.Equal((0, 1), ((int)order["payType"]!, (int)order["payStatus"]!));
        Assert.Equal(0, Server.With(world => world.AccountAt(Email)!.Balance));
        Assert.Empty((await Ok("supplyorders", request[0], "official", "local")).AsArray()); // the server has delivered it itself
        await Refused(ErrorCode.CouponAlreadyUsed, "createorder", request);
    }

    [Fact]
    public async Task AnUnpaidOrderHoldsItsCouponUntilItExpires()
    {
        var login = await Register();
        // With 10 on the balance the reply would be a recharge, which leaves the coupon usable. At
        // 0 the order itself is made and holds it.
        Server.With(world => world.AccountAt(Email)!.Balance = 0);
        var request = SignedOrder(login, "30", couponId: $"{login["coupons"]![0]!["id"]}");
        await Ok("createorder", request);
        await Refused(ErrorCode.CouponAlreadyUsed, "createorder", request);
        Pass(TimeSpan.FromMinutes(30));
        await Ok("createorder", request);
        Pass(TimeSpan.FromDays(30));
        await Refused(ErrorCode.CouponExpired, "createorder", request);
    }

    [Fact]
    public async Task AChangedPriceAndAForgedReceiptAreRefused()
    {
        var request = SignedOrder(await Register(), "30", "USD");
        var number = $"{(await Ok("createorder", request))["orderNo"]}";
        await Refused(ErrorCode.InvalidIapSign, "createorder", [.. request.Select(value => value == "30" ? "1" : value)]);
        await Refused(ErrorCode.ProcessSDKPayResultError, "verifysdkpaydata", $$"""{"receipt":"{{number}}.forged"}""", number);
        // Single also shows that the request with the changed price left no order behind.
        Assert.False(Server.With(world => world.Orders.Single().IsPaid));
        Assert.Equal(2, Server.Complaints.Count);
        Server.Complaints.Clear();
    }

    [Fact]
    public async Task OrdersAreListedNewestFirstInPagesOfTen()
    {
        var login = await Register();
        for (var price = 1; price <= 12; price++) await Ok("createorder", SignedOrder(login, $"{price}", "USD"));
        async Task<IEnumerable<int>> Prices(string page) =>
            (await Ok("querydisplayorderlist", $"{login["sessionToken"]}", "official", "local", page)).AsArray().Select(row => (int)row!["price"]!);
        // Pages count from 0, so page 0 has the prices 12 down to 3 and page 1 the last two.
        Assert.Equal([2, 1], await Prices("1"));
        Assert.Empty(await Prices("2"));
    }
}
