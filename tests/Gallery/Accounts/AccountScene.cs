using Gallery.Pages;
using Zarn;
using Zarn.Varnel;
using Zarn.ZarnID;

namespace Gallery.Accounts;

/// <summary>A screen of the account centre, for a player who is signed in. There is no server, so requests fail.</summary>
public abstract class AccountScene(string title) : GalleryScene
{
    public override string Title => title;

    protected virtual string Channel => "official";

    protected virtual LoginData Player => new()
    {
        NickName = "Ada Lovelace",
        MobilePhoneNumber = "(86)139****5678",
        Email = "ada@example.org",
        SessionToken = "none",
        PasswordUpdateTime = 1_900_000_000,
        LoginDeviceInfos =
        [
            new LoginDeviceInfo { DeviceName = "This PC", DeviceId = Host.DeviceId, LoginTime = 1_900_400_000 },
            new LoginDeviceInfo { DeviceName = "Phone", DeviceId = "phone", LoginTime = 1_900_300_000 },
            new LoginDeviceInfo { DeviceName = "Kitchen tablet", DeviceId = "tablet", LoginTime = 1_900_200_000 },
        ],
    };

    public override void Build()
    {
        PageScene.PreparePages();
        PageMgr.ShowBasePage("LoginPage");
        Settings.Set("sdk.appId", "gallery");
        Settings.Set("sdk.ipHost", "http://127.0.0.1:1");
        Engine.Instantiate(Zarn.Loader.MapPrefabLoader("VarnelMgr")!);
        Open().Forget();
    }

    /// <summary>Shows the screen once the account centre has started.</summary>
    protected abstract Task Show();

    /// <summary>Presses buttons and tabs of the account page, by their paths.</summary>
    protected static async Task OpenPage(params string[] taps)
    {
        await ZarnIDBasePage.Show(Zarn.ZarnID.PageType.MainPage);
        await Frames.Next();
        foreach (var path in taps)
        {
            var tapped = ZarnIDBasePage.Page_Cur!.Transform.Find(path)!;
            var tab = tapped.GetComponent<Toggle>();
            if (tab.Exists()) tab.IsChecked = true;
            else tapped.GetComponent<Button>()!.OnSubmit();
        }
    }

    async Task Open()
    {
        await VarnelMgr.Inst!.Initialize(); // the account centre has started once, perhaps in an earlier scene with another manager
        await ZarnIDMgr.Init("qx4", Channel, "1.0", true, true, true, true, Host.DeviceId, LanguageManager.CurrentLanguage, null, null, null, null);
        VarnelAccountMgr.SetLoginResult(Player, AccountType.Official);
        await Show();
    }
}
