using System.Text;
using Newtonsoft.Json;

namespace Zarn.Varnel;

/// <summary>
/// Purchases that are paid but not consumed, and those that the store may have charged without an answer yet. They are mirrored in a file
/// that only its owner can read.
/// </summary>
/// <remarks>It starts with what earlier runs left in the file, so that a rewrite never drops a paid purchase.</remarks>
sealed class UncompletedOrders(string path)
{
    readonly HashSet<UncompletedOrderInfo> orders = Read(path);

    public IReadOnlySet<UncompletedOrderInfo> All => orders;

    /// <summary>Adds an order. The first payment result of an order is kept. A write error is thrown.</summary>
    public void Add(UncompletedOrderInfo order)
    {
        if (order.SdkPayResult != null && Find(order.OrderNo) is { SdkPayResult: null }) orders.Remove(order);
        if (orders.Add(order)) Write();
    }

    /// <summary>Removes an order, if it exists. A write error is thrown.</summary>
    public void Remove(string? orderNo)
    {
        if (orders.Remove(new UncompletedOrderInfo(orderNo))) Write();
    }

    public UncompletedOrderInfo? Find(string? orderNo) => orders.TryGetValue(new UncompletedOrderInfo(orderNo), out var order) ? order : null;

    static HashSet<UncompletedOrderInfo> Read(string path)
    {
        if (!File.Exists(path)) return [];
        try
        {
            return [.. Json.To<List<UncompletedOrderInfo?>>(File.ReadAllText(path))?.OfType<UncompletedOrderInfo>() ?? []];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            // The parser's message could quote purchase data.
            Log.Error($"{Path.GetFileName(path)} can't be read ({error.GetType().Name}). It is kept with the extension .corrupt.");
            SetAside(path);
            return [];
        }
    }

    static void SetAside(string path)
    {
        try
        {
            File.Move(path, $"{path}.corrupt", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
        }
    }

    void Write() => SafeFile.Write(path, Encoding.UTF8.GetBytes(Json.From(orders, indented: true)));
}
