/*
 * Opens the account centre's pop-ups and questions, one per scene, so they can be looked at
 * without a server. Building a scene starts the account centre, signs in a player and only then
 * awaits Show, so the overrides here can rely on both. They get a pop-up from ShowPop or reach it
 * through the account page's own controls with OpenPage, and some then fill fields or submit.
 */
using Zarn.Varnel;
using Zarn.ZarnID;

namespace Gallery.Accounts;

sealed class VerifyAccountScene() : AccountScene("A code proves who asks")
{
    protected override Task Show() => ZarnIDBasePage.ShowPop<ZarnIDPopupVerifyPhone>();
}

sealed class ChangeEmailScene() : AccountScene("Another e-mail address, while the next code can't be sent yet")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupChangeEmail>();
        popup!.Email.Text = "lovelace@example.org";
        // Starts the countdown from 60 directly on the pop-up's text. Asking for a code would not
        // get there, as requests fail here.
        popup.StartRoutine(ZarnIDBasePage.RunCountdownTime(popup.GetVerifyCodeText, 60));
    }
}

sealed class ChangePhoneScene() : AccountScene("Another phone number, with the list of calling codes")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupChangePhone>();
        await Frames.Delay(0.1f); // the list opens where the layout has put the field
        popup!.CtDropdown.Show();
    }
}

sealed class ChangePasswordScene() : AccountScene("Another password, one of them shown")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupChangePass>();
        popup!.PassWord.Text = popup.PassWord2.Text = "a new secret";
        popup.OnTapShowPassWord();
    }
}

sealed class ChangeUserNameScene() : AccountScene("A user name")
{
    protected override Task Show() => ZarnIDBasePage.ShowPop<ZarnIDPopupChangeUserName>();
}

sealed class LoginDevicesScene() : AccountScene("Where the account is signed in")
{
    protected override Task Show() => ZarnIDBasePage.ShowPop<ZarnIDPopupLoginDevice>();
}

sealed class DeleteAccountScene() : AccountScene("The first of two questions before the player's data goes")
{
    /// <summary>
    /// The order of the taps matters: the second path lies under the settings tab that the first
    /// one opens.
    /// </summary>
    protected override Task Show() => OpenPage("Tabs/Settings", "Subs/Settings/Delete");
}

sealed class RealNameNeededScene() : AccountScene("The real-name form as a pop-up, after an answer that was wrong")
{
    protected override async Task Show()
    {
        var popup = await ZarnIDBasePage.ShowPop<ZarnIDPopupRealName>();
        (popup!.RealName.Name.Text, popup.RealName.IdNum.Text) = ("李雷", "1101011990");
        // Submits after both fields are filled. The number has ten digits, where a mainland
        // Chinese identity number has eighteen characters.
        popup.RealName.OnTapOK();
    }
}

sealed class AccountQuestionScene() : AccountScene("The account centre asks")
{
    protected override Task Show() => OpenPage("Tabs/Settings", "Subs/Settings/SignOut");
}

sealed class AccountFailureScene() : AccountScene("A request failed")
{
    protected override async Task Show()
    {
        await ZarnIDBasePage.ShowPop<ZarnIDPopupVerifyPhone>();
        // Waits for the pop-up first, so that the message comes while it is open.
        ZarnIDBasePage.ErrTips(VarnelErrorCode.CanNotConnectToServer);
    }
}

sealed class WelcomeScene() : AccountScene("A player has signed in")
{
    protected override Task Show()
    {
        ZarnIDBasePage.ShowWelcome("Ada Lovelace");
        return Task.CompletedTask;
    }
}
