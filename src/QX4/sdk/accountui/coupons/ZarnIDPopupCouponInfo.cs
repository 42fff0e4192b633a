using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Shows the details of a coupon.</summary>
public class ZarnIDPopupCouponInfo : ZarnIDBasePopup
{
    [Stored] public CouponItem? CouponItem;
    [Stored] public Text CouponDescription;

    public void UpdateInfo(CouponInfo info)
    {
        if (CouponItem.Exists()) CouponItem.UpdateItem(info, null);
        CouponDescription.text = LanguageMgr.GetValue("VoucherDesc", info.MinOrderAmount, info.CouponValue, info.ExpireAt);
    }
}
