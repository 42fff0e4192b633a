using System.Globalization;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>A row with a coupon of the player, or one that a campaign gives for a purchase.</summary>
public class CouponItem : SceneBehaviour
{
    const string DateFormat = "yyyy/MM/dd";

    static readonly (int MaxValue, string Picture)[] pictures =
        [(10, "ZarnID_Ticket_Blue"), (50, "ZarnID_Ticket_Purple"), (100, "ZarnID_Ticket_Yellow"), (int.MaxValue, "ZarnID_Ticket_Red")];

    /// <summary>The background, which depends on the coupon's value.</summary>
    [Stored] public RawImage Bg;

    /// <summary>The label with the order amount that the coupon needs, or that earns it.</summary>
    [Stored] public Text NeedBuyCount;

    /// <summary>The label with the end of the coupon's validity, or of the campaign.</summary>
    [Stored] public Text MaxTime;

    [Stored] public Text TValue;
    [Stored] public Toggle SelectToggle;
    [Stored] public Text? TState;

    /// <summary>The button that is shown instead of the state while the coupon can be used.</summary>
    [Stored] public WorldObject? UseButton;

    /// <summary>The displayed coupon; null for one of a campaign.</summary>
    public CouponInfo? CouponInfo { get; private set; }

    /// <summary>True if the player has selected the coupon. A hidden check mark doesn't count.</summary>
    public bool IsSelect => SelectToggle.IsChecked && SelectToggle.WorldObject.ActiveInScene;

    /// <param name="toggleGroup">Lets the player choose only one of several; null for none.</param>
    public void UpdateItem(CouponInfo couponInfo, ToggleGroup? toggleGroup)
    {
        CouponInfo = couponInfo;
        SelectToggle.Group = toggleGroup;
        SelectToggle.Interactable = couponInfo.CouponState == CouponState.Unused;
        NeedBuyCount.text = LanguageMgr.GetValue(ZarnIDLanguageKey.满X可用, (int)couponInfo.MinOrderAmount);
        MaxTime.text = couponInfo.ExpireAt < 1 ? "" : LanguageMgr.GetValue(ZarnIDLanguageKey.有效期至X, DateOf(couponInfo.ExpireAt));
        TValue.text = Utils.GetCurrencySymbol(CouponInfo.Currency) + AmountOf(couponInfo.CouponValue);
        if (TState.Exists() && KeyOf(couponInfo.CouponState) is { } state) TState.text = LanguageMgr.GetValue(state);
        if (UseButton.Exists())
        {
            UseButton.SetActive(couponInfo.CouponState == CouponState.Unused);
            if (TState.Exists()) TState.WorldObject.SetActive(!UseButton.ActiveSelf);
        }

        Show(couponInfo.CouponValue);
    }

    public void UpdateItemByActivity(CouponActivityData data, CouponActivityItem config)
    {
        NeedBuyCount.text = LanguageMgr.GetValue("VoucherSendRequirement", AmountOf(config.AcquisitionOrderAmount));
        MaxTime.text = $"{LanguageMgr.GetAddColonValue("EventTime", LanguageMgr.ColonAppendPos.Rear)}{DateOf(data.StartTime)}-{DateOf(data.EndTime)}";
        TValue.text = LocalizeUtils.GetPriceString(CouponActivityItem.Currency, config.CouponValue);
        Show(config.CouponValue);
    }

    /// <summary>Closes the account centre, so that the game can offer something to buy.</summary>
    public void OnTapToUse()
    {
        if (CouponInfo is not { CouponState: CouponState.Unused }) return;
        Engine.Destroy(ZarnIDBasePage.Page_Cur);
        ZarnIDBasePage.UseCouponAction?.Invoke();
    }

    public void OnTapInfo() { }

    static string DateOf(long timestamp) => TimeUtils.ConvertTimestampToLocalDateTime(timestamp).ToString(DateFormat, CultureInfo.InvariantCulture);

    static string AmountOf(decimal amount) => amount.ToString("0.######", CultureInfo.InvariantCulture);

    static string? KeyOf(CouponState state) => state switch
    {
        CouponState.Unused => "未使用",
        CouponState.Using => "使用中",
        CouponState.Used => "已使用",
        CouponState.Expired => "已过期",
        _ => null,
    };

    void Show(decimal value)
    {
        WorldObject.SetActive(true);
        ShowPicture((int)value).Forget();
    }

    async Task ShowPicture(int value)
    {
        var picture = value < 1 ? null : await Loader.LoadZarnIDAssetAsync<Texture>(Array.Find(pictures, entry => value <= entry.MaxValue).Picture, releaseAfterLoad: false);
        (Bg.Texture, Bg.Enabled) = (picture, picture.Exists());
    }
}
