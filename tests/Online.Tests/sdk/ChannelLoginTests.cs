/*
 * Logs in with proof from a simulated phone and checks what the SDK, the phone and the server make
 * of it. The constructor plugs in a phone that offers three services; tests steer it through
 * AccountId and Decide before they start a login.
 */
using Phones;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

/// <summary>Logins through another company's account, on a simulated phone.</summary>
public sealed class ChannelLoginTests : SdkClientFixture
{
    readonly SimulatedPhone phone;

    public ChannelLoginTests()
    {
        phone = new(Accounts, new Channel("huawei", new() { ["HuaweiUser"] = ["login", "logout"], ["GoogleSignIn"] = ["login"], ["AuthNumber"] = ["login"] }));
        phone.PlugIn();
    }

    [Fact]
    public void TheChannelsProofLogsInAndALogoutEndsBoth()
    {
        Ok(Sdk.ThirdPartSDKLogin(new() { ["scope"] = "all" }, AccountType.Huawei));
        Assert.Equal((AccountType.Huawei, phone.AccountId), (VarnelAccountMgr.LoginAccountType, VarnelAccountMgr.GetSavedLoginCredential()!.AccountId));
        VarnelAccountMgr.Logout(clearSavedSession: true);
        // Calls lists what reached the phone in order, so the channel's own logout has to be the
        // last entry.
        Assert.Contains("logout(com.zarnapps.varnel.HuaweiUser", phone.Calls[^1]);
    }

    [Fact]
    public void ACarriersTokenLogsInToTheAccountOfThePhoneNumber()
    {
        phone.AccountId = $"(86){Phone}";
        Ok(Sdk.ThirdPartSDKLogin(null, AccountType.AuthNumber));
        // The login went in as AuthNumber but has to come out as Official, with the number's own
        // account.
        Assert.Equal((AccountType.Official, phone.AccountId), (VarnelAccountMgr.LoginAccountType, VarnelAccountMgr.MobilePhoneNumber));
    }

    [Fact]
    public void AFailureAtTheChannelAsksNoServer()
    {
        phone.Decide = (_, _) => Task.FromResult(Outcome.IsCancelled);
        var result = Finish(Sdk.ThirdPartSDKLogin(null, AccountType.Huawei));
        Assert.Equal(((int)VarnelErrorCode.SignInCanceled, "The player went back."), (result.Code, result.Msg));
        Assert.Empty(Accounts.Requests);
    }

    [Fact]
    public void GoogleIsReachedThroughTheFallbackHost()
    {
        // The phone is plugged in again after Restart. With the fallback host out of reach one
        // channel fails and the other still works.
        Restart(fallbackHost: Nowhere);
        phone.PlugIn();
        Refused(VarnelErrorCode.CanNotConnectToServer, Sdk.ThirdPartSDKLogin(null, AccountType.Google));
        Ok(Sdk.ThirdPartSDKLogin(null, AccountType.Huawei));
    }
}
