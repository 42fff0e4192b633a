using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>The two login forms behind their tabs.</summary>
public class ZarnIDSubLogin : SceneBehaviour
{
    /// <inheritdoc cref="BaseLogin.OnLoginSuccess"/>
    [NotForScripts] public Action<LoginResult>? OnLoginSuccess;

    [Stored] public VerifyCodeLogin VerifyCodeLogin;
    [Stored] public PasswordLogin PasswordLogin;
    [Stored] public Button ButtonPassLogin;
    [Stored] public Button ButtonCodeLogin;

    public void DoLoginSuccess(LoginResult loginResult) => OnLoginSuccess?.Invoke(loginResult);

    protected override void OnCreated() => PasswordLogin.OnLoginSuccess = VerifyCodeLogin.OnLoginSuccess = DoLoginSuccess;

    /// <summary>The tabs listen by now.</summary>
    protected override void OnStart() => ButtonPassLogin.OnClick.Raise();
}
