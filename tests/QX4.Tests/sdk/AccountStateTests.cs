/*
 * Checks what VarnelAccountMgr holds in memory and what it saves when an account logs in, logs out
 * or renews its session, and how phone numbers are split. LogIn hands a filled result to
 * SetLoginResult, and GetSavedLoginCredential reads back what was stored in ZarnPrefs. The manager
 * is static, so the engine is reset before each test.
 */
using System.Reflection;
using Zarn;
using Zarn.Varnel;

namespace QX4.Tests.Sdk;

public sealed class AccountStateTests
{
    public AccountStateTests() => Engine.Reset();

    [Fact]
    public void ALogoutLeavesNothingOfTheAccount()
    {
        var before = State();
        LogIn(AccountType.Google, "1001", "secret");
        // Without this check the test would also pass if the login had changed nothing.
        Assert.NotEqual(before, State());
        VarnelAccountMgr.Logout(clearSavedSession: false);
        Assert.Equal(before, State());
        Assert.Equal("secret", VarnelAccountMgr.GetSavedLoginCredential()!.SessionToken);

        // Reads the public static properties by reflection, so that one added later is compared
        // too. HasSavedSession is left out because this logout keeps the saved session.
        static List<object?> State() =>
        [
            .. typeof(VarnelAccountMgr).GetProperties(BindingFlags.Public | BindingFlags.Static)
                .Where(member => member.Name != nameof(VarnelAccountMgr.HasSavedSession)).Select(member => member.GetValue(null)),
        ];
    }

    /// <summary>
    /// An id is carried over only within the same account type: Google without an id keeps 1001,
    /// while a guest does not inherit it.
    /// </summary>
    [Theory]
    [InlineData(AccountType.Google, "", "1001")] // the same type keeps the id that it had
    [InlineData(AccountType.Google, "1002", "1002")]
    [InlineData(AccountType.Guest, null, null)]
    [InlineData(null, null, null)]
    public void TheSavedAccountIdBelongsToItsType(AccountType? type, string? accountId, string? expected)
    {
        LogIn(AccountType.Google, "1001", "secret");
        LogIn(type, accountId, "next");
        var saved = VarnelAccountMgr.GetSavedLoginCredential()!;
        Assert.Equal((type, expected, "next"), (saved.AccountType, saved.AccountId, saved.SessionToken));
    }

    [Fact]
    public void ASessionThatMayNotBeSavedIsNot()
    {
        VarnelAccountMgr.SetLoginResult(new() { SessionToken = "secret", ThirdPartAccountId = "1001" }, AccountType.Google);
        // SaveSessionToken is not set, so the session lives in memory only and the saved
        // credential has no token.
        Assert.Equal(("secret", null), (VarnelAccountMgr.Session, VarnelAccountMgr.GetSavedLoginCredential()!.SessionToken));
        // An update that carries the index of an earlier login is ignored, so a late answer cannot
        // replace the current session.
        VarnelAccountMgr.UpdateSession(VarnelAccountMgr.LoginIndex - 1, "stale");
        Assert.Equal("secret", VarnelAccountMgr.Session);
    }

    /// <summary>
    /// Plain JSON is still accepted, and text that cannot be read gives null instead of an
    /// exception.
    /// </summary>
    [Theory]
    [InlineData("""{"SessionToken":"plain","AccountId":null,"AccountType":4}""", "plain")]
    [InlineData("garbage", null)]
    [InlineData("aes:garbage", null)]
    [InlineData("aes:AAAA", null)]
    [InlineData(" ", null)]
    public void OlderCredentialsAreReadAndDamagedOnesIgnored(string stored, string? session)
    {
        LogIn(AccountType.Google, null, "secret");
        ZarnPrefs.SetString(VarnelAccountMgr.LoginCredentialKey, stored);
        Assert.Equal(session, VarnelAccountMgr.GetSavedLoginCredential()?.SessionToken);
        // Damaged text must not hinder the next login, which stores its token in a form that does
        // not show it.
        LogIn(AccountType.Google, null, "next");
        Assert.DoesNotContain("next", ZarnPrefs.GetString(VarnelAccountMgr.LoginCredentialKey));
    }

    [Fact]
    public void ACredentialIsUselessWithoutTheKeyOfItsInstallation()
    {
        LogIn(AccountType.Official, null, "secret");
        // The key is replaced after the login, so the stored text no longer fits it and reads as
        // no credential.
        KeyFiles.Write("protected-text", new byte[32]);
        Assert.Null(VarnelAccountMgr.GetSavedLoginCredential());
    }

    /// <summary>
    /// The number ends at the first character that is no digit and after at most 11 digits. A code
    /// of five digits, a missing code, a leading space or an empty number makes the call fail with
    /// both results null.
    /// </summary>
    [Theory]
    [InlineData("(86)13800000000", "86", "13800000000")]
    [InlineData("(1)5550000", "1", "5550000")]
    [InlineData("(86)138000000001234", "86", "13800000000")]
    [InlineData("(86)138abc", "86", "138")]
    [InlineData("(12345)138", null, null)]
    [InlineData("13800000000", null, null)]
    [InlineData(" (86)138", null, null)]
    [InlineData("(86)", null, null)]
    [InlineData(null, null, null)]
    public void PhoneNumbersAreSplit(string? text, string? code, string? number)
    {
        Assert.Equal(code != null, PhoneNumberUtils.ParsePhoneNumber(text, out var actualCode, out var actualNumber));
        Assert.Equal((code, number), (actualCode, actualNumber));
    }

    /// <summary>
    /// Fills the result with values other than the defaults, so that anything a logout leaves
    /// behind shows up as a difference.
    /// </summary>
    static void LogIn(AccountType? type, string? accountId, string session) => VarnelAccountMgr.SetLoginResult(
        new()
        {
            NickName = "Ace",
            Avatar = "https://example.org/a.png",
            MobilePhoneNumber = "(86)1",
            Email = "a@example.org",
            RealNameVerified = true,
            PasswordUpdateTime = 1,
            LoginDeviceInfos = [],
            Coupons = [],
            AccountBalance = new(1),
            RoleId = "7",
            RoleInfos = [],
            SessionToken = session,
            IsAuthenticatedAccount = true,
            CouponActivityData = new(),
            ExtraData = [],
            ThirdPartAccountId = accountId,
            SaveSessionToken = true,
        },
        type);
}
