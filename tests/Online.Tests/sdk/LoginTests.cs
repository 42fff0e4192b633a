/*
 * Checks how a login, its saved credential and the static state in VarnelAccountMgr behave across
 * a restart, refused replies, late replies and a logout. A test queues a fault for a verb with
 * Accounts.Faults.Next, makes the call that the fault should hit, and then reads the account state
 * that the call may have touched. Ok and Refused settle a call and check its outcome, whereas
 * Finish hands back the raw result or lets the exception through. The order matters: a fault has
 * to be queued before its call, and state to compare with has to be read before it.
 */
using Servers.Sdk;
using Zarn;
using Zarn.Varnel;
using CouponState = Zarn.Varnel.CouponState;

namespace QX4.Tests.Sdk;

public sealed class LoginTests : SdkClientFixture
{
    [Fact]
    public void ARestartFindsTheCredentialAndLogsInWithIt()
    {
        var role = RegisterAndLogIn().RoleId;
        Restart();
        // Shows that the restart dropped the login held in memory, so the role, email and type
        // compared below can only come from the saved credential.
        Assert.False(VarnelAccountMgr.IsLogin);
        var credential = VarnelAccountMgr.GetSavedLoginCredential()!;
        Assert.True(Finish(Sdk.IsCredentialValid(credential)));
        Ok(Sdk.LoginWithSession(credential.SessionToken, credential.AccountType));
        Assert.Equal((role, Email, AccountType.Official), (VarnelAccountMgr.RoleId, VarnelAccountMgr.Email, VarnelAccountMgr.LoginAccountType));
        Assert.Equal(role, Ok(Sdk.GetUserToken(null)).Data!.RoleId);
    }

    /// <summary>
    /// The first three faults leave the client without a usable reply, and each must still end in a
    /// code of its own. The last one is a proper refusal, whose reason is passed on.
    /// </summary>
    public static TheoryData<Fault, VarnelErrorCode> Failures => new()
    {
        { new Fault.Status(500), VarnelErrorCode.ServerError },
        { new Fault.Status(200), VarnelErrorCode.DataProcessingError }, // an empty reply
        { new Fault.DoneButNotAnswered(), VarnelErrorCode.CanNotConnectToServer },
        { new Fault.Refuse(ErrorCode.AccountOrPasswordIncorrect), VarnelErrorCode.AccountOrPasswordIncorrect },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void AFailedLoginGivesItsCodeAndChangesNothing(Fault fault, VarnelErrorCode code)
    {
        RegisterAndLogIn();
        // The session is compared twice below, once in memory and once in the saved credential,
        // because a failed login could overwrite either of them.
        var (login, session) = (VarnelAccountMgr.LoginIndex, VarnelAccountMgr.Session);
        Accounts.Faults.Next("loginwithsessionandaccounttype", fault);
        Refused(code, Sdk.LoginWithSession("other", AccountType.Guest));
        Assert.Equal((login, session, session), (VarnelAccountMgr.LoginIndex, VarnelAccountMgr.Session, VarnelAccountMgr.GetSavedLoginCredential()!.SessionToken));
    }

    [Fact]
    public void ASilentServerAndGarbageFailToo()
    {
        Accounts.Faults.Next("getuserdata", new Fault.NoAnswer());
        // Goes to UserServer directly to pass its own InvokeOption, and through SafeExecute so
        // that the missing answer becomes a code instead of an exception.
        var call = VarnelMgr.SafeExecute(() => Sdk.UserServer.GetUserDataAsync(Sdk.AppId, "", new InvokeOption(1000)));
        Assert.Equal(VarnelErrorCode.CanNotConnectToServer, (VarnelErrorCode)Finish(call)!.Code);
        Accounts.Faults.Next("getuserdata", new Fault.Garbage());
        // Unlike a lost connection, a reply that cannot be converted is not turned into a code:
        // the exception reaches the caller.
        Assert.Equal("无法转换为UserResult类型。", Assert.Throws<Exception>(() => Finish(Sdk.GetUserData())).Message);
        Accounts.Faults.Next("getcountrycallingcode", new Fault.Status(500));
        Assert.Equal("86", Finish(Sdk.GetCountryCallingCode()));
    }

    [Fact]
    public void ARefusedSessionIsForgottenIfItIsTheSavedOne()
    {
        RegisterAndLogIn();
        // This token is not the saved one, so its refusal says nothing about the saved credential,
        // which has to survive.
        Refused(VarnelErrorCode.TokenInvalid, Sdk.LoginWithSession("of another account", AccountType.Official));
        Assert.NotNull(VarnelAccountMgr.GetSavedLoginCredential());
        Accounts.Faults.Next("loginwithsessionandaccounttype", new Fault.Refuse(ErrorCode.TokenInvalid));
        Refused(VarnelErrorCode.TokenInvalid, Sdk.LoginWithSession(VarnelAccountMgr.Session, AccountType.Official));
        Assert.Null(VarnelAccountMgr.GetSavedLoginCredential());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALateReplyChangesNothingAfterALogout(bool logsInAgain)
    {
        RegisterAndLogIn();
        var answer = new TaskCompletionSource();
        // Both replies wait for the same task, so they arrive together and only after the logout
        // below.
        Accounts.Faults.Next("changenickname", new Fault.Delay(answer.Task));
        Accounts.Faults.Next("getcouponinfos", new Fault.Delay(answer.Task));
        var (rename, coupons) = (Sdk.ChangeNickName("Late"), Sdk.UpdateCouponInfo());
        VarnelAccountMgr.Logout(clearSavedSession: true);
        if (logsInAgain) Ok(Sdk.GuestLogin("device"));
        // Read after the logout and the possible guest login, so these are the values that the
        // late replies must leave alone.
        var (name, owned) = (VarnelAccountMgr.NickName, VarnelAccountMgr.Coupons);

        answer.SetResult();
        Ok(rename);
        // The reply does bring coupons to its caller. Only the shared account state must ignore
        // them.
        Assert.NotEmpty(Ok(coupons).Data!);
        Assert.Equal((logsInAgain, name), (VarnelAccountMgr.IsLogin, VarnelAccountMgr.NickName));
        Assert.Same(owned, VarnelAccountMgr.Coupons);
    }

    [Fact]
    public void CouponsPastTheirDateAreExpired()
    {
        RegisterAndLogIn();
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        var coupons = Ok(Sdk.UpdateCouponInfo()).Data!;
        Assert.Same(coupons, VarnelAccountMgr.Coupons);
        // An ExpireAt of 0 means no expiry. With now at 1000, a coupon with 999 is expired, while
        // 0 and 1000 are not.
        Assert.All(coupons, coupon => Assert.Equal(coupon.ExpireAt > 0 && coupon.ExpireAt < now, coupon.CouponState == CouponState.Expired));
    }

    [Fact]
    public void TheRoleIsReportedOnceAMinute()
    {
        ProfileProxyCache.UserProfile_Gold = 7;
        RoleInfoMgr.Inst.SubmitRoleInfo(); // nobody is logged in, which also starts the minute
        RegisterAndLogIn();
        Identifys.SetUserToken(null, VarnelAccountMgr.RoleId);
        RoleInfoMgr.Inst.SubmitRoleInfo();
        // The submit before this falls into the minute that the first one started. After 61
        // seconds of engine time the next is due.
        Engine.StepFor(61);
        RoleInfoMgr.Inst.SubmitRoleInfo();
        Until(() => Accounts.Requests.Last().Verb == "submitroleinfo");
        // One more round trip before counting, so that a surplus report has had time to reach the
        // server.
        Ok(Sdk.GetUserData());
        Assert.Single(Accounts.Requests, request => request.Verb == "submitroleinfo");
    }
}
