using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>A row of the order list.</summary>
public class OrderItem : SceneBehaviour
{
    DisplayOrderData orderData;

    [Stored] public Text? TState;
    [Stored] public Text Price;
    [Stored] public Text ItemName;
    [Stored] public Text PayTime;

    public Action<DisplayOrderData>? OnTapInfoAction;

    public void SetOrderData(DisplayOrderData orderData)
    {
        this.orderData = orderData;
        UpdateItem();
    }

    /// <summary>Updates the row from the order.</summary>
    public void UpdateItem()
    {
        PayTime.text = TimeUtils.ConvertTimestampToLocalDateTime(orderData.CreateAt).ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
        Price.text = LocalizeUtils.GetPriceString(orderData.Currency, orderData.Price);
        ItemName.text = NameOf(orderData);
        if (TState.Exists()) ShowState(TState, orderData.PayStatus);
        WorldObject.SetActive(true);
    }

    public void OnTapInfo() => OnTapInfoAction?.Invoke(orderData);

    internal static string NameOf(DisplayOrderData order) => order.IsTest ? $"{order.ProductName} [Test]" : order.ProductName ?? "";

    /// <summary>Shows an order's state; nothing for one that only a newer server knows.</summary>
    internal static void ShowState(Text label, PayStatus status)
    {
        label.text = Enum.IsDefined(status) ? LocalizeUtils.GetPayStatus(status) : "";
        label.Color = status == PayStatus.Unpaid ? new Color(1, 0, 0) : new Color(0.5f, 0.5f, 0.5f);
    }
}
