namespace Zarn.ZarnID;

/// <summary>Shows the details of a coupon when it is tapped.</summary>
public class CouponDetails : SceneBehaviour
{
    public void Explain() => Open().Forget();

    async Task Open()
    {
        if (GetComponent<CouponItem>().OrNull()?.CouponInfo is not { } coupon) return;
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupCouponInfo>();
        if (popup.Exists()) popup.UpdateInfo(coupon);
    }
}
