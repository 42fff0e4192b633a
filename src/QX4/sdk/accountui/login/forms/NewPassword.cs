namespace Zarn.ZarnID;

/// <summary>The three fields of a form that sets a password.</summary>
static class NewPassword
{
    /// <summary>Checks the fields and shows a message about the first mistake.</summary>
    public static bool Check(InputField code, InputField password, InputField repeated)
    {
        if (!ZarnIDBasePage.CheckInputSmsCode(code.Text, tip: true) || !ZarnIDBasePage.CheckInputPass(password.Text)) return false;
        if (repeated.Text == password.Text) return true;
        ZarnIDBasePage.ShowTips(LanguageMgr.GetValue(ZarnIDLanguageKey.两次输入密码不一致));
        return false;
    }
}
