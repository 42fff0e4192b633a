using Zarn.Varnel;

namespace Zarn.ZarnID;

static class LoginReplies
{
    /// <summary>Awaits a login like <see cref="SdkReplies.OrFailure"/>. A success without an account also becomes a failure.</summary>
    public static async Task<LoginResult> OrNoLogin(this Task<LoginResult> call) => (await call.OrFailure()).OrNoLogin();

    /// <summary>Turns a success without an account into a failure.</summary>
    public static LoginResult OrNoLogin(this LoginResult result) =>
        result is { Successful: true, Data: null } ? new LoginResult(VarnelErrorCode.DataProcessingError, null) : result;

    /// <summary>True if the player has closed the form, declined the login or started another one, so no message is needed.</summary>
    public static bool IsGivenUp(this LoginResult result) => result.Code == (int)VarnelErrorCode.SignInCanceled;
}
