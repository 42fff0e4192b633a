/*
 * Switches between three forms on one page and sets a form's callbacks when that form is shown.
 * OnStart opens the login form, whose two actions lead to registration and to the new password.
 * Success in either of these leads back to the login form, while success there closes the page and
 * opens the account page.
 */
namespace Zarn.ZarnID;

/// <summary>The login page, with login, registration and a new password as sub pages. After a login the account page opens.</summary>
public class SecondPage : ZarnIDBasePage
{
    [Stored] public ZarnIDSubLogin Sub_Login;
    [Stored] public ZarnIDSubRegister Sub_Register;
    [Stored] public ZarnIDSubResetPass Sub_ResetPass;

    public void OnTapLogin()
    {
        ShowSub(Sub_Login.WorldObject, null, null, removeLast: false);
        var form = Sub_Login.PasswordLogin;
        form.OtherLoginObject.SetActive(false);
        form.OnTapQuickRegisterAction = OnTapRegister;
        form.OnTapForgetPasswordAction = OnTapResetPass;
        Sub_Login.OnLoginSuccess = _ =>
        {
            Close();
            Show(PageType.MainPage).Forget();
        };
    }

    public void OnTapRegister()
    {
        ShowSub(Sub_Register.WorldObject, null, null, removeLast: false);
        Sub_Register.OnRegisterSuccess = () =>
        {
            // Shows the login form first, which also sets its callbacks again, and then passes on
            // the account and password just registered.
            OnTapLogin();
            Sub_Login.PasswordLogin.Fill(Sub_Register.InputTypeObject, Sub_Register.Password);
        };
    }

    public void OnTapResetPass()
    {
        ShowSub(Sub_ResetPass.WorldObject, null, null, removeLast: false);
        Sub_ResetPass.OnSuccess = () =>
        {
            OnTapLogin();
            Sub_Login.PasswordLogin.Fill(Sub_ResetPass.InputTypeObject, Sub_ResetPass.Password);
        };
    }

    protected override void OnStart()
    {
        base.OnStart();
        OnTapLogin();
    }
}
