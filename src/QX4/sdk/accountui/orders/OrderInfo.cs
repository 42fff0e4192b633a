using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The sub page with the details of an order and the available actions.</summary>
public class OrderInfo : SceneBehaviour
{
    DisplayOrderData orderData;

    [Stored] public Text TState;
    [Stored] public Text Price;
    [Stored] public Text AppName;
    [Stored] public Text ItemName;
    [Stored] public Text OrderNo;

    // Each of these is hidden together with its parent, the row that has its caption.
    [Stored] public Text PayTime;
    [Stored] public Text PriceProduct;
    [Stored] public Text PriceCoupon;
    [Stored] public Text PriceNeed;

    [Stored] public Button CancelButton;

    /// <summary>Delivers a paid order that the game hasn't received.</summary>
    [Stored] public Button SupplementButton;

    /// <summary>Checks with the store whether an unpaid order was paid after all.</summary>
    [Stored] public Button UpdateOrderButton;

    public void UpdateInfo(DisplayOrderData data)
    {
        Log.Logger.Debug("DisplayOrderData : {@Data}", data);
        orderData = data;
        Price.text = LocalizeUtils.GetPriceString(data.Currency, data.Price);
        AppName.text = LocalizeUtils.GetAppName(ZarnIDMgr.GameSymbol);
        ItemName.text = OrderItem.NameOf(data);
        OrderNo.text = data.OrderNo ?? "";
        OrderItem.ShowState(TState, data.PayStatus);

        // Orders that were refunded or went wrong show no more than that.
        var isUnpaid = data.PayStatus == PayStatus.Unpaid;
        var isPaid = data.PayStatus == PayStatus.Paid;
        var isCancelled = data.PayStatus == PayStatus.Cancelled;
        ShowRow(PriceProduct, isUnpaid || isPaid || isCancelled, data.Price);
        ShowRow(PriceCoupon, (isUnpaid || isPaid) && data.CouponPrice > 0, data.CouponPrice);
        ShowRow(PriceNeed, isUnpaid, data.Price - data.CouponPrice);
        PayTime.text = TimeUtils.ConvertTimestampToLocalDateTime(data.PayAt).ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
        PayTime.Transform.Parent!.WorldObject.SetActive(isPaid);
        SupplementButton.WorldObject.SetActive(isPaid && data.NotifyStatus == NotifyStatus.Unnotified);
        UpdateOrderButton.WorldObject.SetActive(isUnpaid);
    }

    public void CopyOrderNo()
    {
        Input.Clipboard = orderData.OrderNo ?? "";
        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.复制成功));
    }

    protected override void OnCreated()
    {
        CancelButton.WorldObject.SetActive(false);
        SupplementButton.OnClick.AddListener(OnTapSupplementOrder);
        UpdateOrderButton.OnClick.AddListener(OnTapUpdateOrder);
    }

    void OnTapSupplementOrder() => Supplement(orderData).Forget();

    void OnTapUpdateOrder() => VerifyAgain(orderData).Forget();

    void ShowRow(Text label, bool isShown, decimal price)
    {
        label.text = LocalizeUtils.GetPriceString(orderData.Currency, price);
        label.Transform.Parent!.WorldObject.SetActive(isShown);
    }

    async Task Supplement(DisplayOrderData order)
    {
        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue("SupplementOrderTip"));
        var result = await VarnelMgr.Inst!.SupplyOrder(order).OrFailure();
        if (!result.Successful)
        {
            ZarnIDBasePage.ErrTips(result);
            return;
        }

        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue("CheckSupplementOrderLaterTip"));
        if (!this.IsGone() && orderData == order) UpdateInfo(order);
    }

    /// <summary>Asks again whether an order was paid. The list shows the new state when it is opened again.</summary>
    static async Task VerifyAgain(DisplayOrderData order)
    {
        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue("UpdatingOrderTip"));
        await VarnelMgr.Inst!.VerifyAgain(order, ZarnIDMgr.RoleId);
    }
}
