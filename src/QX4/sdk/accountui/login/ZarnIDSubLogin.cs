/*
 * Joins the code form and the password form into one login with a single pair of callbacks.
 * OnCreated routes both forms to this class, and OnStart then raises the click of the password
 * tab. A host sets OnLoginSuccess and ConfirmLogin here and not on the forms, whose own callbacks
 * are overwritten.
 */
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The two login forms in tabs.</summary>
public class ZarnIDSubLogin : SceneBehaviour
{
    /// <inheritdoc cref="BaseLogin.OnLoginSuccess"/>
    [NotForScripts] public Action<LoginResult>? OnLoginSuccess;

    /// <inheritdoc cref="BaseLogin.ConfirmLogin"/>
    internal Func<LoginResult, Task<bool>>? ConfirmLogin;

    [Stored] public VerifyCodeLogin VerifyCodeLogin;
    [Stored] public PasswordLogin PasswordLogin;
    [Stored] public Button ButtonPassLogin;
    [Stored] public Button ButtonCodeLogin;

    /// <summary>The mark of the selected tab.</summary>
    [Stored] public WorldObject PassMark;

    [Stored] public WorldObject CodeMark;

    public void ShowPasswordLogin() => Show(byPassword: true);

    public void ShowCodeLogin() => Show(byPassword: false);

    public void DoLoginSuccess(LoginResult loginResult) => OnLoginSuccess?.Invoke(loginResult);

    protected override void OnCreated()
    {
        PasswordLogin.OnLoginSuccess = VerifyCodeLogin.OnLoginSuccess = DoLoginSuccess;
        // Reads ConfirmLogin only when a login asks, so a host may set it after this line has run.
        // Without one, the login is accepted.
        PasswordLogin.ConfirmLogin = VerifyCodeLogin.ConfirmLogin = result => ConfirmLogin?.Invoke(result) ?? Task.FromResult(true);
    }

    /// <summary>Selects the first tab. By now the tabs are listening.</summary>
    protected override void OnStart() => ButtonPassLogin.OnClick.Raise();

    void Show(bool byPassword)
    {
        foreach (var part in (WorldObject[])[PasswordLogin.WorldObject, PassMark]) part.SetActive(byPassword);
        foreach (var part in (WorldObject[])[VerifyCodeLogin.WorldObject, CodeMark]) part.SetActive(!byPassword);
    }
}
