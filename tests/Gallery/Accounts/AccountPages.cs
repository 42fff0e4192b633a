using Zarn.Varnel;
using Zarn.ZarnID;

namespace Gallery.Accounts;

sealed class AccountGamesScene() : AccountScene("The account centre as it opens")
{
    protected override Task Show() => OpenPage();
}

sealed class AccountGameScene() : AccountScene("One of the maker's games")
{
    protected override async Task Show()
    {
        await OpenPage();
        await Frames.Next();
        WorldObject.FindComponent<GameInfoItem>()!.OnTapItem();
    }
}

sealed class AccountSettingsScene() : AccountScene("The account's settings")
{
    protected override Task Show() => OpenPage("Tabs/Settings");
}

sealed class AccountPersonScene() : AccountScene("What the account knows about the player")
{
    protected override Task Show() => OpenPage("Tabs/Settings", "Subs/Settings/Person");
}

sealed class AccountNewPersonScene() : AccountScene("The same for an account that knows only an e-mail address")
{
    protected override LoginData Player => new() { Email = "ada@example.org", SessionToken = "none" };

    protected override Task Show() => OpenPage("Tabs/Settings", "Subs/Settings/Person");
}

sealed class AccountRealNameScene() : AccountScene("The form for a real name")
{
    protected override Task Show() => OpenPage("Tabs/Settings", "Subs/Settings/Person", "Subs/Person/RealName");
}

sealed class AccountSecurityScene() : AccountScene("Password and devices")
{
    protected override Task Show() => OpenPage("Tabs/Settings", "Subs/Settings/Security");
}

sealed class AccountListScene() : AccountScene("Accounts to switch to")
{
    protected override Task Show()
    {
        foreach (var phone in (string[])["(86)13700000001", "(86)13700000002", "(86)139****5678"])
            LoginAccountItemData.AddLoginAccounts(new LoginResult { Data = new LoginData { MobilePhoneNumber = phone, SessionToken = "none" } });

        return OpenPage("Tabs/Settings", "Subs/Settings/Accounts", "Subs/Accounts/Edit");
    }
}

sealed class AccountPurchasesScene() : AccountScene("The way to orders and coupons")
{
    protected override Task Show() => OpenPage("Tabs/Purchases");
}

sealed class AccountOrderScene() : AccountScene("An order that waits for its delivery")
{
    protected override async Task Show()
    {
        await OpenPage("Tabs/Purchases");
        ZarnIDBasePage.Page_Cur!.GetComponent<ThirdPage>()!.OnTapInfoAction(new DisplayOrderData
        {
            OrderNo = "2029112306150001",
            ProductName = "60 diamonds",
            Currency = "CNY",
            Price = 30,
            CouponPrice = 5,
            PayStatus = PayStatus.Paid,
            PayAt = 1_900_000_000,
        });
    }
}

sealed class AccountCouponsScene() : AccountScene("The account's coupons")
{
    protected override LoginData Player => new()
    {
        Email = "ada@example.org",
        SessionToken = "none",
        Coupons =
        [
            new CouponInfo { Id = 1, CouponValue = 5, MinOrderAmount = 30, ExpireAt = 1_900_400_000 },
            new CouponInfo { Id = 2, CouponValue = 20, MinOrderAmount = 100, ExpireAt = 1_900_400_000, State = (byte)CouponState.Using },
            new CouponInfo { Id = 3, CouponValue = 60, MinOrderAmount = 200, ExpireAt = 1_900_400_000, State = (byte)CouponState.Used },
            new CouponInfo { Id = 4, CouponValue = 150, MinOrderAmount = 500, ExpireAt = 1_900_000_000, State = (byte)CouponState.Expired },
            .. Enumerable.Range(5, 9).Select(id => new CouponInfo { Id = id, CouponValue = 5, MinOrderAmount = 30, ExpireAt = 1_900_000_000, State = (byte)CouponState.Expired }),
        ],
    };

    protected override Task Show() => OpenPage("Tabs/Purchases", "Subs/Purchases/Coupons");
}

sealed class AccountCouponScene() : AccountScene("What a coupon is good for")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupCouponInfo>();
        popup!.UpdateInfo(new CouponInfo { CouponValue = 5, MinOrderAmount = 30, ExpireAt = 1_900_400_000 });
    }
}
