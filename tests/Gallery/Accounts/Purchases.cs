/*
 * Shows the payment pop-ups for a player with a balance and coupons, on a host that poses as an
 * Android phone. PurchaseScene swaps the host's system and Java side, then lets AccountScene start
 * the account centre and sign in Player. The scenes then open the payment page or a coupon pop-up,
 * and StorePayScene replaces channel and player to show the plain case.
 */
using Zarn.Varnel;
using Zarn.ZarnID;

namespace Gallery.Accounts;

/// <summary>A phone from the maker's own store, with two ways to pay.</summary>
public abstract class PurchaseScene(string title) : AccountScene(title)
{
    protected override LoginData Player
    {
        // The base getter makes a new object at each call, so the changes below stay out of other
        // scenes.
        get
        {
            var player = base.Player;
            player.AccountBalance = new BalanceData(10);
            // An order of 68 reaches the minimum of coupons 1 and 3, but not the 328 of coupon 2,
            // which also has no expiry time set.
            player.Coupons =
            [
                new CouponInfo { Id = 1, CouponValue = 5, MinOrderAmount = 30, ExpireAt = 1_902_000_000 },
                new CouponInfo { Id = 2, CouponValue = 60, MinOrderAmount = 328 },
                new CouponInfo { Id = 3, CouponValue = 20, MinOrderAmount = 68, ExpireAt = 1_901_000_000 },
            ];
            player.CouponActivityData = new CouponActivityData
            {
                StartTime = 1_900_000_000,
                EndTime = 1_903_000_000,
                CouponItems = [new CouponActivityItem { CouponValue = 5, AcquisitionOrderAmount = 30 }, new CouponActivityItem { CouponValue = 12, AcquisitionOrderAmount = 68 }],
            };
            return player;
        }
    }

    /// <summary>
    /// The host is changed before the base call, because that call already starts the account
    /// centre.
    /// </summary>
    public override void Build()
    {
        (Host.System, Host.Java) = (HostSystem.Android, new Store());
        base.Build();
    }

    sealed class Store : JavaSide
    {
        /// <summary>
        /// Expects the plug-in's class name as first argument. Two payment classes give true, other
        /// names false, and other methods null.
        /// </summary>
        public override object? Call(object target, string method, params object?[] args) =>
            method == "isPluginSupport" ? args[0] is "com.zarnapps.varnel.AliPay" or "com.zarnapps.varnel.WechatPay" : null;

        public override object? CallStatic(string className, string method, params object?[] args) => null;

        /// <summary>
        /// Returns the store itself, so calls on the object that was fetched end up in Call above.
        /// </summary>
        public override object? GetStatic(string className, string field) => this;

        public override object? GetField(object target, string field) => null;

        public override object Create(string className, params object?[] args) => this;

        public override object Listen(string interfaceName, Action<string, object?[]> onCall) => onCall;
    }
}

sealed class PayScene() : PurchaseScene("A purchase with a coupon, which the balance does not cover")
{
    protected override Task Show()
    {
        // Coupon 1 just applies at 30 and leaves 25 to pay, more than the balance of 10.
        ZarnIDBasePage.ShowPay("#8KQ2", "300 diamonds", "¥30", "CNY", 30, (_, _, _) => { });
        return Task.CompletedTask;
    }
}

sealed class StorePayScene() : PurchaseScene("A purchase at a channel without coupons and balance")
{
    protected override string Channel => "huawei";

    /// <summary>
    /// An empty login result instead of the one above, so neither balance nor coupons are filled
    /// in.
    /// </summary>
    protected override LoginData Player => new();

    protected override Task Show()
    {
        ZarnIDBasePage.ShowPay("#8KQ2", "300 diamonds", "$4.99", "USD", 4.99m, (_, _, _) => { });
        return Task.CompletedTask;
    }
}

sealed class CouponChoiceScene() : PurchaseScene("Which coupon to pay with")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupCouponList>();
        popup!.OrderValue = 68;
        // The coupons arrive some time after the pop-up opens, and an entry can be ticked only
        // once they are listed.
        await Frames.Until(() => popup.CouponList.Count > 0 && !popup.IsLoading);
        popup.CouponList[1].SelectToggle.IsChecked = true;
    }
}

sealed class CouponScene() : PurchaseScene("What a coupon is good for")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupCouponInfo>();
        popup!.UpdateInfo(VarnelAccountMgr.Coupons![0]);
    }
}
