using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Servers.Game;

namespace Servers.Sdk;

/// <summary>The life of an order. Every step after its creation can be repeated safely.</summary>
static class OrderVerbs
{
    const int PageSize = 10;
    const string Yuan = "CNY";

    public static readonly Verb[] All =
    [
        new("createorder", "sessionToken productId productType productName price currency couponId roleId roleName roleInfo channel version payWayString serverId deviceInfo sdkPayInfo notifyUrl ext sign", Create),
        new("verifysdkpaydata", "sdkPayResult orderNo", Verify),
        new("verifysdkpaydatawithroleid", "sdkPayResult orderNo clientRoleId", Verify),
        new("supplyorder", "purchaseToken", Supply),
        new("supplyorders", "sessionToken channelId serverId", call => OrdersOf(call).Where(AwaitsDelivery).Select(order => SupplyData(call, order))),
        new("consumeorder", "purchaseToken", Consume),
        new("queryorder", "purchaseToken", call => Describe(call, Find(call))),
        new("querydisplayorderlist", "sessionToken channelId serverId page", call => OrdersOf(call).Reverse().Chunk(PageSize).ElementAtOrDefault(call.Number("page"))?.Select(Row) ?? []),
        new("yybcancelpay", "purchaseToken sdkPayInfo", CancelPay),
    ];

    /// <summary>Marks orders as paid. Takes one pay result of <see cref="Keys.PayResult"/>, or a JSON array of them as objects or texts.</summary>
    public static List<Order> Redeem(World world, Keys keys, string payResults, long now)
    {
        var results = RequestReader.Parse<JsonArray>(payResults)?.Select(result => result?.ToString()) ?? [payResults];
        var numbers = results
            .Select(result => keys.Unseal("receipt", RequestReader.Parse<JsonObject>(result)?["receipt"]?.ToString())
                ?? throw new Refusal(ErrorCode.ProcessSDKPayResultError, "the pay result is not the store's"))
            .ToHashSet();
        var orders = world.Orders.FindAll(order => numbers.Contains(order.OrderNo));
        foreach (var order in orders.Where(order => !order.IsPaid))
        {
            order.PayAt = now;
            order.IsDelivered = order.IsRecharge;
            if (order.IsRecharge && world.Accounts.Find(account => account.RoleId == order.RoleId) is { } buyer) buyer.Balance += order.Price;
        }

        return orders;
    }

    static object Create(Call call)
    {
        var account = call.Account;
        Refusal.Unless(Secrets.Same(call["sign"], call.Keys.SignOrder(field => call[field])), ErrorCode.InvalidIapSign, "the order's signature is wrong");
        Refusal.Unless(call["roleId"] == account.RoleId, ErrorCode.UserIdIncorrect);
        var price = decimal.Parse(call["price"], CultureInfo.InvariantCulture);
        var discount = Discount(call, price);
        var order = new Order($"{++call.World.LastId}", Secrets.NewToken(), account.RoleId, call["roleName"], call["serverId"], call["channel"], call["version"],
            call["productId"], call.Number("productType"), call["productName"], call["currency"], call["payWayString"], call["notifyUrl"], call["ext"], call.Now)
        {
            Price = price,
            CouponId = call.Number("couponId"),
            CouponPrice = discount,
        };

        var due = price - discount;
        var balance = order.Currency == Yuan ? account.Balance ?? 0 : 0;
        if (balance >= due)
        {
            account.Balance -= due;
            order.PayAt = call.Now;
            PurchaseMethods.Deliver(call.Server, call.World, order); // the client does not ask for it
            order.IsDelivered = true;
        }
        else if (balance > 0)
        {
            // The client pays the difference, then orders the product again with the same coupon.
            order = order with { IsRecharge = true, Price = due - balance, CouponId = 0, CouponPrice = 0 };
        }

        call.World.Orders.Add(order);
        return OrderData(order, account);
    }

    static decimal Discount(Call call, decimal price)
    {
        var id = call.Number("couponId");
        if (id == 0) return 0;
        var coupon = call.World.CouponsOf(call.Account, call.Now).Find(owned => owned.Id == id) ?? throw new Refusal(ErrorCode.CouponNotExist);
        Refusal.Unless(coupon.State != CouponState.Expired, ErrorCode.CouponExpired);
        Refusal.Unless(coupon.State == CouponState.Unused, ErrorCode.CouponAlreadyUsed);
        Refusal.Unless(call["currency"] == Yuan && price >= coupon.MinOrderAmount, ErrorCode.CouponMinOrderAmountError);
        return Math.Min(price, coupon.CouponValue);
    }

    // A delivered order is still listed, without its delivery, so that the client lets the store consume it.
    static object Verify(Call call)
    {
        Refusal.Unless(call.Header("channel") != "" && WireNames.PayWays.ContainsKey(call.Header("payWay")), ErrorCode.ApiParameterError, "the headers channel and payWay are needed");
        var payResult = call["sdkPayResult"] == "" ? AskStore(call, call["orderNo"]) : call["sdkPayResult"];
        var orders = Redeem(call.World, call.Keys, payResult, call.Now);
        Refusal.Unless(call["orderNo"] == "" || orders.Exists(order => order.OrderNo == call["orderNo"]), ErrorCode.OrderNotExist);
        return orders.ConvertAll<object>(order => order.IsDelivered
            ? new { order.OrderNo, order.ProductId }
            : new { order.OrderNo, order.ProductId, order.NotifyUrl, jsonContent = Delivery(call, order), orderPurchaseToken = order.PurchaseToken });
    }

    /// <summary>The pay result of an order that a phone's store has charged, for a client that was killed before it got that.</summary>
    static string AskStore(Call call, string orderNo)
    {
        var order = call.World.Orders.Find(order => order.OrderNo == orderNo) ?? throw new Refusal(ErrorCode.OrderNotExist);
        Refusal.Unless(order.IsPaid || call.World.StorePurchases.Contains(orderNo), ErrorCode.OrderNotPaid);
        return call.Keys.PayResult(orderNo);
    }

    static object Supply(Call call)
    {
        var order = FindPaid(call);
        Refusal.Unless(!order.IsDelivered, ErrorCode.OrderAlreadyNotified);
        return SupplyData(call, order);
    }

    static object? Consume(Call call)
    {
        FindPaid(call).IsDelivered = true;
        return null;
    }

    // An unpaid order ends by itself, so there is nothing to do.
    static object? CancelPay(Call call)
    {
        Find(call);
        return null;
    }

    static Order Find(Call call) => call.World.Orders.Find(order => order.PurchaseToken == call["purchaseToken"]) ?? throw new Refusal(ErrorCode.OrderNotExist);

    static Order FindPaid(Call call) => Find(call) is { IsPaid: true } order ? order : throw new Refusal(ErrorCode.OrderNotPaid);

    static IEnumerable<Order> OrdersOf(Call call)
    {
        var roleId = call.Account.RoleId;
        return call.World.Orders.Where(order => order.RoleId == roleId && order.Channel == call["channelId"] && order.ServerId == call["serverId"]);
    }

    static bool AwaitsDelivery(Order order) => order.IsPaid && !order.IsDelivered;

    static object SupplyData(Call call, Order order) => new { order.NotifyUrl, jsonContent = Delivery(call, order), order.PurchaseToken };

    /// <summary>What the client posts to the game server, which should unseal "sign" and take the rest from the order itself.</summary>
    static string Delivery(Call call, Order order) => JsonSerializer.Serialize(
        new { order.OrderNo, order.RoleId, order.ServerId, order.ProductId, order.Ext, sign = call.Keys.Seal("delivery", order.OrderNo) }, JsonSerializerOptions.Web);

    static object OrderData(Order order, Account account) => new
    {
        order.OrderNo,
        order.ProductId,
        order.ProductType,
        order.ProductName,
        orderPrice = order.Price,
        order.Currency,
        price = order.Price - order.CouponPrice,
        order.RoleId,
        order.RoleName,
        thirdPartAccountId = account.ThirdPartAccountId ?? "",
        order.ServerId,
        order.Channel,
        order.Version,
        payWay = WireNames.PayWays[order.PayWay],
        payStatus = order.IsPaid ? 1 : 0,
        order.NotifyUrl,
        order.Ext,
        order.PurchaseToken,
        tempExt = "",
        payType = order.IsRecharge ? 1 : 0,
    };

    static object Describe(Call call, Order order) => new
    {
        call.Keys.AppId,
        order.OrderNo,
        order.RoleId,
        order.ProductId,
        order.Currency,
        price = order.Price.ToString(CultureInfo.InvariantCulture),
        payStatus = order.IsPaid ? 1 : 0,
        order.Channel,
        order.Version,
        order.ServerId,
        payWay = WireNames.PayWays[order.PayWay],
        time = $"{order.CreateAt}",
        order.Ext,
        order.PurchaseToken,
        sign = call.Keys.Seal("query", order.OrderNo),
    };

    static object Row(Order order) => new
    {
        order.OrderNo,
        sdkOrderNo = order.IsPaid ? $"S{order.OrderNo}" : "",
        order.ProductId,
        order.ProductName,
        order.PurchaseToken,
        order.Currency,
        order.Price,
        order.CouponPrice,
        order.CouponId,
        payStatus = order.IsPaid ? 1 : 0,
        notifyStatus = order.IsDelivered ? 1 : 0,
        payWay = WireNames.PayWays[order.PayWay],
        order.CreateAt,
        order.ExpireAt,
        order.PayAt,
        isTest = order.PayWay is "TestPay" or "EditorTestPay",
    };
}
