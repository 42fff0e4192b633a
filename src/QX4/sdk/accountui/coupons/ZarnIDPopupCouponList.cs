using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Lets the player choose a coupon for a purchase.</summary>
public class ZarnIDPopupCouponList : ZarnIDBasePopup
{
    bool isLoading;

    /// <summary>The row template for coupons.</summary>
    [Stored] public CouponItem CouponItemPrefab;

    [Stored] public Transform Content;

    /// <summary>The created rows. Unused ones are hidden.</summary>
    public List<CouponItem> CouponList = [];

    /// <summary>Runs with the selected coupon when the player confirms; null for none.</summary>
    public Action<CouponInfo?>? OnCouponSelected;

    [Stored] public WorldObject NoVoucherAvailable;
    [Stored] public WorldObject LoadingCircle;

    /// <summary>The price of the order. Coupons that need a higher one can't be selected.</summary>
    public decimal OrderValue;

    /// <summary>The coupon that is selected at first.</summary>
    public CouponInfo? Chosen;

    /// <summary>The group of the rows' toggles.</summary>
    [Stored] public ToggleGroup ToggleGroup;

    public bool IsLoading
    {
        get => isLoading;
        set
        {
            isLoading = value;
            if (!this.IsGone()) LoadingCircle.SetActive(value);
        }
    }

    /// <summary>Loads and shows the unused coupons: first those that never expire, then the others by date.</summary>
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
