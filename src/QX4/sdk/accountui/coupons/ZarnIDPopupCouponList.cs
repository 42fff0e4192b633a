using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Lets the player choose a coupon for a purchase.</summary>
public class ZarnIDPopupCouponList : ZarnIDBasePopup
{
    bool _isLoading;

    /// <summary>The row that is copied for each coupon.</summary>
    [Stored] public CouponItem CouponItemPrefab;

    [Stored] public Transform Content;

    /// <summary>The copies. Rows that are not needed are hidden.</summary>
    public List<CouponItem> CouponList = [];

    /// <summary>Gets the choice when the player confirms it; null for none.</summary>
    public Action<CouponInfo?>? OnCouponSelected;

    [Stored] public WorldObject NoVoucherAvailable;
    [Stored] public WorldObject LoadingCircle;

    /// <summary>The price of the order. Coupons for larger ones cannot be chosen.</summary>
    public decimal OrderValue;

    /// <summary>The coupon that is marked at first, so that a look at the list changes nothing.</summary>
    public CouponInfo? Chosen;

    /// <summary>Its rows' marks.</summary>
    [Stored] public ToggleGroup ToggleGroup;

    public bool IsLoading
    {
        get => _isLoading;
        set
        {
            _isLoading = value;
            if (!this.IsGone()) LoadingCircle.SetActive(value);
        }
    }

    /// <summary>Loads and shows the unused coupons, the next to expire first after those that never do.</summary>
    public void Refresh() => Load().Forget();

    public CouponItem? GetSelectedCoupon() => CouponList.Find(row => row.IsSelect);

    public void OnTapSubmit()
    {
        if (IsLoading) return; // the choice is not there yet
        OnCouponSelected?.Invoke(GetSelectedCoupon().OrNull()?.CouponInfo);
        Close();
    }

    protected override void OnStart()
    {
        NoVoucherAvailable.SetActive(false);
        Refresh();
    }

    async Task Load()
    {
        CouponList.HideAll();
        IsLoading = true;
        try
        {
            await VarnelMgr.Inst!.UpdateCouponInfo().OrFailure();
            if (this.IsGone()) return;

            Log.Logger.Debug("Coupons: {@Coupons}", VarnelAccountMgr.Coupons);
            var coupons = (VarnelAccountMgr.Coupons ?? []).Where(coupon => coupon.CouponState == CouponState.Unused).OrderBy(coupon => coupon.ExpireAt).ToList();
            NoVoucherAvailable.SetActive(coupons.Count == 0);
            CouponList.Fill(coupons, CouponItemPrefab, Content, (row, coupon) =>
            {
                row.UpdateItem(coupon, ToggleGroup);
                row.SelectToggle.WorldObject.SetActive(coupon.MinOrderAmount <= OrderValue);
                row.SelectToggle.IsChecked = coupon.Id == Chosen?.Id;
            });
        }
        finally
        {
            IsLoading = false;
        }
    }
}
