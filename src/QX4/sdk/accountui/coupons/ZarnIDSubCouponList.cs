using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The sub page with all coupons of the account, the usable ones first.</summary>
public class ZarnIDSubCouponList : SceneBehaviour
{
    /// <summary>The row template for coupons.</summary>
    [Stored] public CouponItem CouponItemTemplate;

    [Stored] public Transform CouponItemContent;

    /// <summary>The created rows. Unused ones are hidden.</summary>
    public List<CouponItem> CouponItems = [];

    [Stored] public WorldObject NoCouponObj;
    [Stored] public WorldObject LoadingObj;

    /// <summary>Loads and shows the coupons. If they cannot be loaded, the last known ones are shown.</summary>
    public void Show() => Refresh().Forget();

    async Task Refresh()
    {
        NoCouponObj.SetActive(false);
        LoadingObj.SetActive(true);
        await VarnelMgr.Inst!.UpdateCouponInfo().OrFailure();
        if (this.IsGone()) return;

        LoadingObj.SetActive(false);
        var coupons = (VarnelAccountMgr.Coupons ?? []).OrderBy(coupon => coupon.State).ToList();
        NoCouponObj.SetActive(coupons.Count == 0);
        CouponItems.Fill(coupons, CouponItemTemplate, CouponItemContent, (row, coupon) => row.UpdateItem(coupon, null));
    }
}
