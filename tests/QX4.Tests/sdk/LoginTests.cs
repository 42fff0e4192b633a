using Zarn.Varnel;

namespace QX4.Tests.Sdk;

public sealed class LoginTests : SdkClientFixture
{
    [Fact]
    public void ARestartFindsTheCredentialAndLogsInWithIt()
    {
        var role = RegisterAndLogIn().RoleId;
        Restart();
        Assert.False(VarnelAccountMgr.IsLogin);
        var credential = VarnelAccountMgr.GetSavedLoginCredential()!;
        Assert.True(Finish(Sdk.IsCredentialValid(credential)));
        Ok(Sdk.LoginWithSession(credential.SessionToken, credential.AccountType));
        Assert.Equal((role, Email, AccountType.Official), (VarnelAccountMgr.RoleId, VarnelAccountMgr.Email, VarnelAccountMgr.LoginAccountType));
        Assert.Equal(role, Ok(Sdk.GetUserToken(null)).Data!.RoleId);
    }
}
