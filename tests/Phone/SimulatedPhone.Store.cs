/*
 * Keeps the store's side of a purchase in the account server's world. Pay records the order and
 * returns its receipt, Consume removes it, and until then queryUncompletedOrders lists it again.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Servers.Game;

namespace Phones;

// The channel's store. It remembers each purchase until the game consumes it.
public sealed partial class SimulatedPhone
{
    JsonNode? Pay(string orderNo)
    {
        var isRecharge = server.With(world =>
        {
            // An order number is kept once, so paying it again doesn't list it twice.
            if (!world.StorePurchases.Contains(orderNo)) world.StorePurchases.Add(orderNo);
            return world.Orders.Exists(order => order.OrderNo == orderNo && order.IsRecharge);
        });
        if (isRecharge) server.ConfirmPayment(orderNo); // the game verifies only items
        return ReceiptOf(orderNo);
    }

    JsonNode? Consume(string orderNo)
    {
        server.With(world => world.StorePurchases.Remove(orderNo));
        return "OK";
    }

    /// <summary>
    /// Takes a JSON array of ids and skips unknown ones. A product of 0.99 dollars gives "$0.99"
    /// and 990000, whatever the machine's culture.
    /// </summary>
    static JsonArray DescribeProducts(string ids) => new([.. JsonNode.Parse(ids)!.AsArray().Select(id => Product.Find($"{id}")).OfType<Product>().Select(product => new JsonObject
    {
        ["sdkType"] = "Huawei",
        ["productId"] = product.Id,
        ["productType"] = 0,
        ["price"] = "$" + product.Dollars.ToString(CultureInfo.InvariantCulture),
        ["microPrice"] = (long)(product.Dollars * 1_000_000),
        ["currency"] = "USD",
        ["productName"] = product.Id,
        ["productDesc"] = "",
    })]);
}
