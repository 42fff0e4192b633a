using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>A row in the list of accounts that were signed in on this device. A tap switches to the account.</summary>
public class LoginAccountItem : SceneBehaviour
{
    [Stored] public Text Account;
    [Stored] public Button DeleteButton;

    /// <summary>Runs after the account was switched or deleted.</summary>
    public Action? OnChange;

    LoginAccountItemData config = new();

    /// <summary>True once the account was deleted. The row itself is destroyed at the end of the frame.</summary>
    public bool IsDelete { get; private set; }

    [NotForScripts]
    public void UpdateItem(LoginAccountItemData config)
    {
        this.config = config;
        Account.text = config.AccountId ?? "";
        WorldObject.SetActive(true);
    }

    /// <summary>Shows or hides the delete button. The signed-in account has none.</summary>
    public void ShowDelete(bool value) => DeleteButton.WorldObject.SetActive(value && !IsSignedIn);

    public void OnTapDelete()
    {
        LoginAccountItemData.DeleteLoginAccounts(config);
        Engine.Destroy(WorldObject);
        IsDelete = true;
        OnChange?.Invoke();
    }

    public void OnTapInfo() => SwitchAccount().Forget();

    bool IsSignedIn => config.AccountId == VarnelAccountMgr.GetAccountPhoneOrEmail();

    async Task SwitchAccount()
    {
        if (IsSignedIn)
        {
            ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.当前账号已登录));
            return;
        }

        if (string.IsNullOrWhiteSpace(config.Session)) return;
        var attempt = new LoginAttempt(_ => Task.FromResult(!this.IsGone()));
        var result = await VarnelMgr.Inst!.LoginWithSession(config.Session, AccountType.Official, null, attempt).OrNoLogin(); // without a type the game could not start again with it
        if (!attempt.IsLatest || this.IsGone()) return;
        if (result.Successful)
        {
            ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.已成功切换通行证账号X, config.AccountId));
            OnChange?.Invoke();
            return;
        }

        // only the server's refusal makes the session worthless; without a network it may still be good
        if (result.Code == (int)VarnelErrorCode.TokenInvalid) OnTapDelete();
        ZarnIDBasePage.ErrTips(result);
    }
}
