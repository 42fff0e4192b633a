/*
 * Shows the forms and pages for signing in, registering and resetting a password, plus the texts
 * that go with them. AccountScene has already set a login result when Show runs, so these screens
 * open although a player is signed in. Input that a form should offer is saved through ZarnIDMgr
 * before the pop-up opens, while fields are filled after it, on the object that ShowPop returns.
 */
using Zarn.ZarnID;

namespace Gallery.Accounts;

sealed class PasswordLoginScene() : AccountScene("Signing in with a password")
{
    protected override async Task Show()
    {
        ZarnIDMgr.SaveInputType(Zarn.ZarnID.InputType.PhoneNum);
        // Saved values carry the calling code in brackets before the number, here one with 44 and
        // one with 86.
        ZarnIDMgr.SaveInputTypeValue(Zarn.ZarnID.InputType.PhoneNum, "(44)7700900123");
        ZarnIDMgr.SaveInputTypeValue(Zarn.ZarnID.InputType.PhoneNum, "(86)13800000000");
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupLogin>();
        await Frames.Next();
        popup!.ZarnIDSubLogin.PasswordLogin.Password.Text = "secret1";
    }
}

sealed class CodeLoginScene() : AccountScene("Signing in with a code, after the agreement was not ticked")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupLogin>();
        await Frames.Next();
        // Switches the pop-up to the code form before that form is filled and submitted.
        popup!.ZarnIDSubLogin.ShowCodeLogin();
        var form = popup.ZarnIDSubLogin.VerifyCodeLogin;
        // The input type is chosen first, then the field that belongs to it is filled.
        form.InputTypeObject.SetInputType(Zarn.ZarnID.InputType.Email);
        form.InputTypeObject.Email.Text = "ada@example.org";
        form.VerifyCode.Text = "123456";
        // Nothing here ticks the agreement, so the form is submitted with address and code but
        // without consent.
        form.OnTapVerifyCodeLogin();
    }
}

sealed class SavedAccountsScene() : AccountScene("Accounts that were typed before")
{
    protected override async Task Show()
    {
        foreach (var name in (string[])["lovelace", "grace", "ada"]) ZarnIDMgr.SaveInputTypeValue(Zarn.ZarnID.InputType.Email, $"{name}@example.org");
        ZarnIDMgr.SaveInputType(Zarn.ZarnID.InputType.Email);
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupLogin>();
        await Frames.Delay(0.1f);
        // Opens the list on the password form, after a short wait for the pop-up to settle.
        popup!.ZarnIDSubLogin.PasswordLogin.InputTypeObject.accountsDropdown.Show();
    }
}

sealed class RegisterScene() : AccountScene("A new account")
{
    protected override Task Show() => ZarnIDBasePage.ShowPop<ZarnIDPopupRegister>();
}

sealed class ResetPasswordScene() : AccountScene("A new password for somebody who has forgotten the old one")
{
    protected override Task Show() => ZarnIDBasePage.ShowPop<ZarnIDPopupResetPass>();
}

sealed class AgreementTextScene() : AccountScene("The account centre's user agreement")
{
    protected override Task Show()
    {
        BaseLogin.ClickAgreement();
        return Task.CompletedTask;
    }
}

sealed class AgeRatingScene() : AccountScene("For which age the game is")
{
    protected override Task Show() => ZarnIDBasePage.ShowPop<ZarnIDPopupCADPA>();
}

sealed class AccountGuideScene() : AccountScene("What an account is good for")
{
    protected override Task Show() => ZarnIDBasePage.Show(Zarn.ZarnID.PageType.GuidePage);
}

sealed class AccountLoginScene() : AccountScene("The login page of the account centre")
{
    protected override Task Show() => ZarnIDBasePage.Show(Zarn.ZarnID.PageType.LoginPage);
}
