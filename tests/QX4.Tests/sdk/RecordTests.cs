using Newtonsoft.Json;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

public sealed class RecordTests
{
    const string Login = """
        { "code": 0, "msg": "ok", "unknown": 1, "data": { "nickname": "Ace", "sessionToken": "secret-1", "userToken": "secret-2",
          "accountBalance": { "balance": 0.30, "extraInfo": { "a": "b" } }, "roleInfos": [{ "roleId": "r", "serverId": "s" }],
          "coupons": [{ "id": 4, "couponValue": 5.10, "state": 3, "couponState": 0, "currency": "USD" }] } }
        """;

    public RecordTests() => Engine.Reset();

    [Fact]
    public void ErrorCodesAreListedInTheirBands()
    {
        int[] bands = [.. Enumerable.Range(1, 7).Select(n => -n), .. Enumerable.Range(1001, 28).Select(n => -n), .. Enumerable.Range(-400000, 137)];
        Assert.Equal(bands, VarnelErrorCodeExtensions.GetValuesFast().Select(code => (int)code));
        Assert.Equal("NotInit", VarnelErrorCodeExtensions.GetNamesFast()[7]);
        Assert.Equal("Token无效", ((VarnelErrorCode)(-399991)).ToDisplayFast());
    }

    [Fact]
    public void RepliesInLowerCamelCaseFillTheRecords()
    {
        var login = Json.To<LoginResult>(Login)!.Data!;
        Assert.Equal(("Ace", "secret-1", 0.3m, "b"), (login.NickName, login.SessionToken, login.AccountBalance!.Balance, login.AccountBalance.ExtraInfo!["a"]));
        Assert.Equal((5.1m, CouponState.Expired), (login.Coupons![0].CouponValue, login.Coupons[0].CouponState));
        Assert.Contains(new RoleInfo { RoleId = "r", ServerId = "s", RoleName = "renamed" }, login.RoleInfos!);

        var order = Json.To<CreateOrderResult>("""{ "data": { "payWay": "Huawei", "payStatus": 255 } }""")!.Data!;
        Assert.Equal((PayWay.Huawei, PayStatus.Cancelled), (order.PayWay, order.PayStatus));
        Assert.Equal("""{"code":-1029,"msg":null,"data":"t"}""", Json.From(Json.To<SessionResult>("""{ "data": "t", "code": -1029 }""")));
    }

    [Fact]
    public void ARoleIsSubmittedWithoutItsUnsetMembers() =>
        Assert.Equal("""{"RoleId":"r","RoleLevel":""}""", JsonConvert.SerializeObject(new RoleInfo { RoleId = "r", RoleLevel = "" }, VarnelMgr.SerializerSettings));

    [Fact]
    public void LoggedResultsShowNoSecret()
    {
        using var log = new LogCapture();
        object?[] results =
        [
            Json.To<LoginResult>(Login), new SessionResult { Session = "secret" }, new RealNameInfo { RealName = "secret", IdentityCard = "secret" },
            new SupplyOrderData { JsonContent = "secret", PurchaseToken = "secret" }, new SDKPayResult("secret"),
            new PayResult(new SDKPayResult("secret"), new OrderData { TempExt = "secret" }), new VerifySDKPayDataResult { Data = [new() { ["a"] = "secret" }] },
        ];
        foreach (var result in results) Log.Logger.Information("result: {@Result}", result);
        Assert.Contains("Ace", log.Lines[0]);
        Assert.All(log.Lines, line => Assert.DoesNotContain("secret", line));
    }

    [Fact]
    public void PaidOrdersOutliveARestartUntilTheyAreRemoved()
    {
        var path = VarnelMgr.UncompletedOrderNoFilePath;
        new UncompletedOrders(path).Add(Paid("1"));
        var restarted = new UncompletedOrders(path);
        restarted.Add(Paid("2"));
        restarted.Add(Paid("2"));
        Assert.Equal(["1", "2"], new UncompletedOrders(path).All.Select(order => order.OrderNo));
        Assert.Contains("    \"Price\": 6.50,", File.ReadAllText(path));

        restarted.Remove("1");
        restarted.Remove("2");
        Assert.Equal("[]", File.ReadAllText(path));
    }

    [Fact]
    public void ACorruptOrderFileIsKeptAside()
    {
        var path = VarnelMgr.UncompletedOrderNoFilePath;
        LocalFiles.WriteText(VarnelMgr.UncompletedOrderNoFileName, """[{"OrderNo":""");
        new UncompletedOrders(path).Add(Paid("1"));
        Assert.Equal("""[{"OrderNo":""", File.ReadAllText($"{path}.corrupt"));
    }

    [Fact]
    public void AnUnreadableOrderFileStopsNothing()
    {
        var path = VarnelMgr.UncompletedOrderNoFilePath;
        LocalFiles.WriteText(VarnelMgr.UncompletedOrderNoFileName, "[]");
        using (new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None)) Assert.Empty(new UncompletedOrders(path).All);
    }

    static UncompletedOrderInfo Paid(string orderNo)
    {
        var param = "productId payWay currency roleId channel version appId accountId".Split(' ').ToDictionary(key => key, string? (key) => key);
        (param["orderNo"], param["price"]) = (orderNo, "6.50");
        return new UncompletedOrderInfo(param, "{}");
    }
}
