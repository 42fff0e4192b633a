using Zarn.Varnel;

namespace Zarn.ZarnID;

// The tab of the purchases: orders and coupons.
public partial class ThirdPage
{
    [Stored] public WorldObject Sub_Order;

    /// <summary>The entry for the coupons, on channels that have them.</summary>
    [Stored] public WorldObject Sub_Order_Coupon;

    [Stored] public ZarnIDSubCouponList Sub_CouponList;
    [Stored] public ZarnIDSubOrderList Sub_OrderList;
    [Stored] public OrderInfo OrderInfo;

    public void OnTapOrderList()
    {
        Push(Sub_OrderList.WorldObject);
        Sub_OrderList.Refresh();
        Sub_OrderList.OnTapInfoAction = OnTapInfoAction;
    }

    public void OnTapInfoAction(DisplayOrderData orderData)
    {
        Push(OrderInfo.WorldObject);
        OrderInfo.UpdateInfo(orderData);
    }

    public void OnTapCoupon()
    {
        Push(Sub_CouponList.WorldObject, ZarnIDLanguageKey.我的优惠券);
        Sub_CouponList.Show();
    }
}
