using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>Lets the player confirm a purchase, and choose the payment method and a coupon. It doesn't take the payment itself.</summary>
public class ZarnIDPopupPay : ZarnIDBasePopup
{
    readonly List<CouponItem> couponList = [];
    Action<PayWay, Dictionary<string, string>, int>? payAction;
    decimal orderPrice;
    string? currency;
    CouponInfo? selectedCouponInfo;
    bool hasChosenCoupon;

    /// <summary>The row template for coupons of a campaign.</summary>
    [Stored] public CouponItem CouponItemPrefab;

    [Stored] public Transform CouponItemParent;

    [Stored] public Text RoleId;
    [Stored] public Text ItemName;
    [Stored] public Text CouponPrice;
    [Stored] public Text ItemPrice;

    /// <summary>The label with the amount that the balance doesn't cover.</summary>
    [Stored] public Text PayPrice;

    [Stored] public Text BalanceText;

    /// <summary>The caption of the pay button.</summary>
    [Stored] public Text PayText;

    /// <summary>The selection of a coupon.</summary>
    [Stored] public WorldObject CouponObj;

    /// <summary>The list of coupons that the purchase would earn.</summary>
    [Stored] public WorldObject CouponActivity;

    /// <summary>The payment methods. The toggles are named after the members of <see cref="PayWay"/>.</summary>
    [Stored] public ToggleGroup PayTypeGroup;

    [Stored] public WorldObject NoVoucherAvailable;

    [Stored] public WorldObject? EditorTestPayToggle;
    [Stored] public WorldObject? BalancePayToggle;
    [Stored] public WorldObject? WechatPayToggle;
    [Stored] public WorldObject? AliPayToggle;
    [Stored] public WorldObject? HuaweiPayToggle;
    [Stored] public WorldObject? HuaweiHarmonyPayToggle;
    [Stored] public WorldObject? MiPayToggle;
    [Stored] public WorldObject? MeizuPayToggle;
    [Stored] public WorldObject? OppoPayToggle;
    [Stored] public WorldObject? VivoPayToggle;
    [Stored] public WorldObject? GooglePayToggle;
    [Stored] public WorldObject? QQPayToggle;
    [Stored] public WorldObject? DouyinPayToggle;
    [Stored] public WorldObject? DouyinMiniPayToggle;
    [Stored] public WorldObject? HonorPayToggle;
    [Stored] public WorldObject? YYBPayToggle;
    [Stored] public WorldObject? UcPayToggle;
    [Stored] public WorldObject? RustorePayToggle;
    [Stored] public WorldObject? SamsungPayToggle;
    [Stored] public WorldObject? ApplePayToggle;
    [Stored] public WorldObject? WechatMiniPayToggle;
    [Stored] public WorldObject? WechatJSAPIPayToggle;
    [Stored] public WorldObject? DownjoyPayToggle;
    [Stored] public WorldObject? QihooPayToggle;
    [Stored] public WorldObject? LenovoPayToggle;
    [Stored] public WorldObject? BaiduPayToggle;
    [Stored] public WorldObject? DuokuPayToggle;
    [Stored] public WorldObject? AmazonPayToggle;

    (WorldObject? Toggle, PayWay PayWay)[] StoreToggles =>
    [
        (WechatPayToggle, PayWay.WechatPayV2), (AliPayToggle, PayWay.AliPay), (HuaweiPayToggle, PayWay.Huawei), (HuaweiHarmonyPayToggle, PayWay.HuaweiHarmony),
        (MiPayToggle, PayWay.Mi), (MeizuPayToggle, PayWay.Meizu), (QihooPayToggle, PayWay.Qihoo), (LenovoPayToggle, PayWay.Lenovo), (OppoPayToggle, PayWay.Oppo),
        (VivoPayToggle, PayWay.Vivo), (GooglePayToggle, PayWay.Google), (DouyinPayToggle, PayWay.DouyinPay), (DouyinMiniPayToggle, PayWay.DouyinMiniPay),
        (QQPayToggle, PayWay.QQPay), (HonorPayToggle, PayWay.Honor), (YYBPayToggle, PayWay.YYB), (UcPayToggle, PayWay.Uc), (RustorePayToggle, PayWay.RuStore),
        (SamsungPayToggle, PayWay.Samsung), (ApplePayToggle, PayWay.ApplePay), (WechatMiniPayToggle, PayWay.WechatMiniPay),
        (WechatJSAPIPayToggle, PayWay.WechatJSAPIPay), (DownjoyPayToggle, PayWay.Downjoy), (BaiduPayToggle, PayWay.Baidu), (DuokuPayToggle, PayWay.Duoku),
        (AmazonPayToggle, PayWay.Amazon),
    ];

    public void UpdateItem(
        string roleId, string itemName, string displayPrice, string currency, decimal price, Action<PayWay, Dictionary<string, string>, int>? btnAction)
    {
        Log.Logger.Debug("UpdateItem : {roleId} {itemName} {displayPrice} {currency} {price}", roleId, itemName, displayPrice, currency, price);
        RoleId.text = LanguageMgr.GetValue("RoleIdLabel", roleId);
        ItemName.text = itemName;
        ItemPrice.text = displayPrice;
        PayPrice.text = displayPrice;
        this.currency = currency;
        orderPrice = price;
        payAction = btnAction;
        PayText.text = LanguageMgr.GetValue("PayNow");

        // The balance is asked for at the chosen pay way, so one has to be chosen from the start.
        if (!PayTypeGroup.Active.Exists() && PayTypeGroup.Toggles.Count > 0) PayTypeGroup.Toggles[0].IsChecked = true;
        if (VarnelAccountMgr.AccountBalance != null) RefreshBalance().Forget();
        if (Utils.IsSupportCoupon()) RefreshCoupon().Forget();
        FitHeight();
    }

    public void OnTapPay()
    {
        if (GetSelectedPayType() is not { } payWay) return;
        Close();
        Log.Logger.Information("选择支付方式: {PayWay}", payWay);
        payAction?.Invoke(payWay, [], selectedCouponInfo?.Id ?? 0);
    }

    public void OnPaySelectCoupon() => SelectCoupon().Forget();

    /// <summary>Selects a coupon, or none.</summary>
    public void UpdateCouponSelected(CouponInfo? couponInfo)
    {
        selectedCouponInfo = couponInfo;
        CouponPrice.text = couponInfo == null
            ? LanguageMgr.GetValue(ZarnIDLanguageKey.暂无可用优惠券)
            : LocalizeUtils.GetPriceString(CouponInfo.Currency, couponInfo.CouponValue);
    }

    protected override void OnCreated()
    {
        CanClose = true;
        BalanceText.WorldObject.SetActive(VarnelAccountMgr.AccountBalance != null);
        Show(BalancePayToggle, false);
        Show(EditorTestPayToggle, Host.IsEditor);
        foreach (var (toggle, payWay) in StoreToggles) Show(toggle, VarnelMgr.IsPayWaySupport(payWay));
        CouponObj.SetActive(Utils.IsSupportCoupon());
        CouponActivity.SetActive(Utils.IsSupportCoupon());

        static void Show(WorldObject? toggle, bool isShown)
        {
            if (toggle.Exists()) toggle.SetActive(isShown);
        }
    }

    /// <summary>Ends the pop-up below its longer column: channels differ in what they offer.</summary>
    void FitHeight()
    {
        var (order, ways) = ((RectTransform)CouponObj.Transform.Parent!, RectTransform.Of(PayTypeGroup));
        var missing = new Vector2(0, Math.Max(HeightOf(order), HeightOf(ways)) - order.Rect.Height);
        order.SizeDelta += missing;
        RectTransform.Of(this).SizeDelta += missing;

        static float HeightOf(RectTransform column)
        {
            LayoutRebuilder.RebuildNow(column);
            return LayoutSizes.Preferred(column, 1);
        }
    }

    /// <summary>The selected way to pay; null if no toggle is on or its name is none.</summary>
    PayWay? GetSelectedPayType() => Enum.TryParse<PayWay>(PayTypeGroup.Active.OrNull()?.WorldObject.Name, ignoreCase: true, out var payWay) ? payWay : null;

    async Task RefreshBalance()
    {
        SetBalanceAndPrice();
        if (GetSelectedPayType() is not { } payWay) return;
        await VarnelMgr.Inst!.QueryBalance(payWay, null).OrFailure();
        if (!this.IsGone() && VarnelAccountMgr.AccountBalance != null) SetBalanceAndPrice();
    }

    void SetBalanceAndPrice()
    {
        var balance = VarnelAccountMgr.AccountBalance!.Balance;
        var isEnough = balance >= orderPrice;
        var amount = balance.ToString("F2", CultureInfo.InvariantCulture);
        BalanceText.text = LanguageMgr.GetAddColonValue("Balance", LanguageMgr.ColonAppendPos.Rear)
            + (isEnough ? amount : Utils.SetColor(amount, new Color(1, 0, 0), confirmUseClr: true));
        if (orderPrice <= 0) return;

        PayText.text = LanguageMgr.GetValue(isEnough ? "BalancePay" : "RechargeAndPay");
        var due = isEnough ? 0 : orderPrice - balance;
        PayPrice.text = (currency == null ? "" : Utils.GetCurrencySymbol(currency)) + due.ToString("0.######", CultureInfo.InvariantCulture);
    }

    async Task RefreshCoupon()
    {
        ProposeCoupon(); // for a player who pays before the server has answered
        await VarnelMgr.Inst!.UpdateCouponInfo().OrFailure();
        if (this.IsGone()) return;

        if (!hasChosenCoupon) ProposeCoupon();
        var campaign = VarnelAccountMgr.CouponActivityData;
        var items = campaign?.CouponItems ?? [];
        NoVoucherAvailable.SetActive(items.Count == 0);
        couponList.Fill(items, CouponItemPrefab, CouponItemParent, (row, item) => row.UpdateItemByActivity(campaign!, item));
    }

    void ProposeCoupon() => UpdateCouponSelected(FindBest(VarnelAccountMgr.Coupons ?? [], orderPrice));

    /// <summary>The coupon that takes most off an order; the first of several.</summary>
    internal static CouponInfo? FindBest(List<CouponInfo> coupons, decimal orderPrice) =>
        coupons.Where(coupon => coupon is { CouponState: CouponState.Unused, IsOutdated: false } && coupon.MinOrderAmount <= orderPrice).MaxBy(coupon => coupon.CouponValue);

    async Task SelectCoupon()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupCouponList>();
        if (!popup.Exists()) return;
        popup.OnCouponSelected = coupon =>
        {
            hasChosenCoupon = true;
            UpdateCouponSelected(coupon);
        };
        popup.OrderValue = orderPrice;
        popup.Chosen = selectedCouponInfo;
    }
}
