using System.Globalization;
using System.Text.Json.Nodes;
using Servers.Sdk;

namespace Servers.Game;

/// <summary>Signs orders, and hands out what was paid for.</summary>
static class PurchaseMethods
{
    public static readonly Method[] All =
    [
        new("IAPLogic:GetOrderSign", "serverId:text channelId:text productId:text productType:integer productName:text payWay:text microPrice:integer currency:text couponId:integer ext:text?", SignOrder),
        new("IAPLogic:InAppPurchase_Editor", "channelId:text productId:text purchaseId:text", BuyInEditor),
    ];

    /// <summary>Takes the delivery of a paid order, once. Only the sealed order number is trusted.</summary>
    public static void Deliver(SdkServer server, World world, string body)
    {
        var number = server.Keys.Unseal("delivery", RequestReader.Parse<JsonObject>(body)?["sign"]?.ToString())
            ?? throw new Refusal(ErrorCode.SignError, "the delivery is not signed by the account server");
        var order = world.Orders.Find(order => order.OrderNo == number) ?? throw new Refusal(ErrorCode.OrderNotExist);
        Refusal.Unless(order.IsPaid, ErrorCode.OrderNotPaid);
        Deliver(server, world, order);
    }

    public static void Deliver(SdkServer server, World world, Order order)
    {
        var buyer = world.PlayerOf(order.RoleId, order.PayAt);
        if (!buyer.Deliveries.Add(order.OrderNo)) return;
        buyer.Diamond += Product.Find(order.ProductId)?.Diamonds ?? 0;
        server.Realtime.PushAll(world, client => client.PlayerId == buyer.Id, "PurchaseIAPSuccess", new { order.ProductId });
    }

    static object SignOrder(GameCall call)
    {
        var price = call.Number("microPrice") / 1_000_000m;
        Refusal.Unless(ProductOf(call).Costs(price, call["currency"]), ErrorCode.ApiParameterError, "the price is not the product's");
        Refusal.Unless(WireNames.PayWays.ContainsKey(call["payWay"]), ErrorCode.ApiParameterError, "payWay is unknown");
        var fields = new Dictionary<string, string>
        {
            ["productId"] = call["productId"],
            ["productType"] = $"{call.Number("productType")}",
            ["productName"] = call["productName"],
            ["price"] = price.ToString(CultureInfo.InvariantCulture),
            ["currency"] = call["currency"],
            ["couponId"] = $"{call.Number("couponId")}",
            ["roleId"] = $"{call.Player.Id}",
            ["channel"] = call["channelId"],
            ["version"] = call.Version,
            ["payWayString"] = call["payWay"],
            ["serverId"] = call["serverId"],
            ["notifyUrl"] = call.DeliveryUrl,
            ["ext"] = call["ext"],
        };
        return new
        {
            productId = fields["productId"],
            productType = call.Number("productType"),
            productName = fields["productName"],
            price = fields["price"],
            currency = fields["currency"],
            couponId = call.Number("couponId"),
            payWay = WireNames.PayWays[call["payWay"]],
            roleId = fields["roleId"],
            roleName = call.Player.Alias,
            roleInfo = "",
            serverId = fields["serverId"],
            notifyUrl = fields["notifyUrl"],
            channel = fields["channel"],
            version = fields["version"],
            ext = fields["ext"],
            sign = call.Keys.SignOrder(name => fields[name]),
        };
    }

    // Nothing was paid: only a game that runs in its editor calls this.
    static object BuyInEditor(GameCall call)
    {
        var product = ProductOf(call);
        if (call.Player.Deliveries.Add(call["purchaseId"])) call.Player.Diamond += product.Diamonds;
        return PlayerMethods.Profile(call);
    }

    static Product ProductOf(GameCall call) => Product.Find(call["productId"]) ?? throw new Refusal(ErrorCode.ApiParameterError, "productId is unknown");
}
