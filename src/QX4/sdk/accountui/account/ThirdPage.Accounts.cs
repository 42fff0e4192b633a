using Zarn.Varnel;

namespace Zarn.ZarnID;

// Leaving the account: for another one, for a while or for good.
public partial class ThirdPage
{
    /// <summary>
    /// Called after a sign-out or a change of account, so that the game leaves the old one. The argument tells whether to delete the saved session
    /// too.
    /// </summary>
    public static Action<bool>? LeaveAccount;

    [Stored] public WorldObject Sub_Setting_ChangeAccount;

    /// <summary>The row template for accounts that were signed in on this device.</summary>
    [Stored] public LoginAccountItem LoginAccountTemp;

    readonly List<LoginAccountItem> loginAccountItems = [];
    bool showDeleteAccount;

    /// <summary>Lists the accounts that were signed in on this device.</summary>
    public void OnTapSettingChangeAccount()
    {
        Push(Sub_Setting_ChangeAccount, ZarnIDLanguageKey.切换账号);
        Sub_Setting_ChangeAccount.GetComponent<SettingChangeAccount>()!.CurAccount.text = VarnelAccountMgr.GetNickNameOrPhoneOrEmail() ?? VarnelAccountMgr.RoleId ?? "";
        foreach (var item in loginAccountItems) Engine.Destroy(item.OrNull()?.WorldObject);
        loginAccountItems.Clear();
        LoginAccountItemData.RenewSession();
        foreach (var account in LoginAccountItemData.GetLoginAccounts())
        {
            var item = Engine.Instantiate(LoginAccountTemp, LoginAccountTemp.Transform.Parent);
            item.UpdateItem(account);
            item.ShowDelete(showDeleteAccount);
            item.OnChange = () => AfterChange(item);
            loginAccountItems.Add(item);
        }
    }

    /// <summary>Shows or hides the buttons for deleting accounts from the list.</summary>
    public void OnTapEditAccounts()
    {
        showDeleteAccount = !showDeleteAccount;
        foreach (var item in loginAccountItems)
            if (item.Exists())
                item.ShowDelete(showDeleteAccount);
    }

    /// <summary>Signs in with an account that is not in the list yet.</summary>
    public void OnTapOtherAccount() => ZarnIDMgr.SwitchWithUI(() => Leave(clearSavedSession: false));

    public void OnTapSignOut() => AskToSignOut().Forget();

    public void OnTapDeleteAccount() => AskToDelete().Forget();

    /// <summary>Cancels the deletion of the account, as long as the server has not carried it out.</summary>
    public void OnTapKeepAccount() => Tell(VarnelMgr.Inst!.CancelDeleteRoleData(PlayerId), "KeepAccountDone").Forget();

    /// <summary>The id of the role that the game uses, or that the login returned.</summary>
    static string? PlayerId => ZarnIDMgr.RoleId ?? VarnelAccountMgr.RoleId;

    async Task AskToSignOut()
    {
        var box = await ShowPop<ZarnIDMessageBox>();
        if (!box.Exists()) return;
        var question = VarnelAccountMgr.GetNickNameOrPhoneOrEmail() is { } name ? LanguageMgr.GetValue("SignOutConfirmMsg", name) : LanguageMgr.GetValue("SignOutWithoutNameMsg");
        box.Show(LanguageMgr.GetValue("QuitLogin"), question, forbiddenClose: false);
        box.OnActionOk = () =>
        {
            LoginAccountItemData.DeleteLoginAccounts(new LoginAccountItemData { AccountId = VarnelAccountMgr.MobilePhoneNumber });
            Leave(clearSavedSession: true);
        };
    }

    /// <summary>
    /// Reacts to a tap on an account. After a deletion the list is shown again; otherwise another account has signed in, and the game starts again.
    /// </summary>
    void AfterChange(LoginAccountItem item)
    {
        if (item.IsDelete) OnTapSettingChangeAccount();
        else Leave(clearSavedSession: false);
    }

    void Leave(bool clearSavedSession)
    {
        (LeaveAccount ?? VarnelAccountMgr.Logout)(clearSavedSession);
        Close();
    }

    async Task AskToDelete()
    {
        var popup = await ShowPop<ZarnIDPopupDeleteConfirm>();
        if (!popup.Exists()) return;
        popup.Show(LanguageMgr.GetValue("DeleteAccountText"), LanguageMgr.GetValue("DeleteAccountText2"));
        popup.OnDeleteConfirmed = () => Tell(VarnelMgr.Inst!.DeleteRoleData(PlayerId), "DeleteAccountStarted").Forget();
    }

    static async Task Tell(Task<ApiResult> call, string successKey)
    {
        var result = await call.OrFailure();
        if (result.Successful) ShowTips(LanguageMgr.GetValue(successKey));
        else ErrTips(result);
    }

    [ResetState]
    static void ResetLeaving() => LeaveAccount = null;
}
