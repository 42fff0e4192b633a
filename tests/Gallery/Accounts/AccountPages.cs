using Zarn.Varnel;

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
        WorldObject.FindComponent<Zarn.ZarnID.GameInfoItem>()!.OnTapItem();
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
            Zarn.ZarnID.LoginAccountItemData.AddLoginAccounts(new LoginResult { Data = new LoginData { MobilePhoneNumber = phone, SessionToken = "none" } });

        return OpenPage("Tabs/Settings", "Subs/Settings/Accounts", "Subs/Accounts/Edit");
    }
}
