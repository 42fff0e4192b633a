namespace Zarn.Varnel;

/// <summary>The account that is logged in, and the credential that logs it in again at the next start.</summary>
/// <remarks>
/// Whoever changes it after a reply passes the <see cref="LoginIndex"/> that held when the request was sent. A reply that arrives after a
/// logout or another login then changes nothing.
/// </remarks>
public static class VarnelAccountMgr
{
    public const string LoginCredentialKey = "Varnel_LoginCredential";

    /// <summary>The number of the latest login. It never restarts, so that no two logins share one.</summary>
    static int lastLogin;

    /// <summary>The number of this login, which identifies it in later calls; 0 while nobody is logged in.</summary>
    public static int LoginIndex { get; private set; }

    public static bool IsLogin => LoginIndex > 0;

    public static string? NickName { get; private set; }

    /// <summary>The URL of the avatar picture.</summary>
    public static string? Avatar { get; private set; }

    /// <inheritdoc cref="UserData.MobilePhoneNumber"/>
    public static string? MobilePhoneNumber { get; private set; }

    public static string? Email { get; private set; }

    public static bool RealNameVerified { get; private set; }

    /// <summary>The session token, which is sent with every call for this account.</summary>
    [NotForScripts] public static string? Session { get; private set; }

    public static string? RoleId { get; private set; }

    /// <summary>The account's roles (characters) on the game's servers.</summary>
    public static List<RoleInfo>? RoleInfos { get; private set; }

    /// <inheritdoc cref="UserData.PasswordUpdateTime"/>
    public static long PasswordUpdateTime { get; private set; }

    public static List<LoginDeviceInfo>? LoginDeviceInfos { get; private set; }

    public static List<CouponInfo>? Coupons { get; private set; }

    public static BalanceData? AccountBalance { get; private set; }

    public static CouponActivityData? CouponActivityData { get; private set; }

    public static bool IsAuthenticatedAccount { get; private set; }

    /// <summary>The kind of account; null if the login doesn't name it.</summary>
    public static AccountType? LoginAccountType { get; private set; }

    /// <summary>Additional data from the login reply.</summary>
    public static Dictionary<string, string>? ExtraData { get; set; }

    public static string? GetAccountPhoneOrEmail() => MobilePhoneNumber ?? Email;

    public static string? GetNickNameOrPhoneOrEmail() => NickName ?? GetAccountPhoneOrEmail();

    public static bool HasRoleInfo(string? serverId) => RoleInfos?.Exists(role => role.ServerId == serverId) == true;

    /// <summary>Sets the current login and saves its credential.</summary>
    public static void SetLoginResult(LoginData loginData, AccountType? accountType)
    {
        Log.Logger.Debug("SetLoginResult: {@LoginData}, AccountType:{AccountType}", loginData, accountType);
        Take(loginData, accountType);
        SavedLoginCredential(loginData.ThirdPartAccountId, accountType, loginData.SaveSessionToken ? loginData.SessionToken : null);
        LoginIndex = ++lastLogin;
    }

    /// <summary>Logs out, both here and from the channel's SDK, without waiting for the latter. A login in progress is abandoned.</summary>
    public static void Logout(bool clearSavedSession)
    {
        LoginAttempt.GiveUp();
        Take(new LoginData(), null);
        if (GetSavedLoginCredential()?.AccountType is { } type and not (AccountType.Guest or AccountType.Official or AccountType.Unknown))
            VarnelBinding.Logout(null, type).Forget();
        if (clearSavedSession) ClearSavedLoginCredential();
        LoginIndex = 0;
    }

    /// <summary>True if the last player's session is saved. It is deleted once the server has refused it.</summary>
    public static bool HasSavedSession => !string.IsNullOrWhiteSpace(GetSavedLoginCredential()?.SessionToken);

    /// <summary>The saved credential; null if there is none or it can't be read.</summary>
    [NotForScripts]
    public static LoginCredential? GetSavedLoginCredential()
    {
        try
        {
            return ProtectedText.Unprotect(ZarnPrefs.GetString(LoginCredentialKey)) is { } json ? Json.To<LoginCredential>(json) : null;
        }
        catch (Exception)
        {
            // The mapper's message is dropped, because it can quote the session.
            return null;
        }
    }

    public static void ClearSavedLoginCredential() => ZarnPrefs.DeleteKey(LoginCredentialKey);

    /// <summary>Saves a credential without its session, so that the next login still knows through which service the player came.</summary>
    internal static void SaveWithoutSession(LoginCredential credential)
    {
        credential.SessionToken = null;
        Save(credential);
    }

    /// <summary>Replaces the profile. The session, the roles and the saved credential stay.</summary>
    public static void SetUserData(int loginIndex, UserData userData)
    {
        if (loginIndex == LoginIndex) TakeProfile(userData);
    }

    public static void SetRoleId(int loginIndex, string? roleId)
    {
        if (loginIndex == LoginIndex) RoleId = roleId;
    }

    public static void UpdateCouponInfo(int loginIndex, List<CouponInfo>? couponInfos)
    {
        if (loginIndex == LoginIndex) Coupons = WithoutNulls(couponInfos);
    }

    public static void UpdateBalance(int loginIndex, BalanceData? balance)
    {
        if (loginIndex == LoginIndex) AccountBalance = balance;
    }

    /// <summary>Marks a coupon as used by an order that is not paid yet.</summary>
    public static void LockCoupon(int loginIndex, int couponId)
    {
        if (loginIndex == LoginIndex && Coupons?.Find(coupon => coupon.Id == couponId) is { } coupon) coupon.State = (byte)CouponState.Using;
    }

    internal static void SetNickName(int loginIndex, string? nickName)
    {
        if (loginIndex == LoginIndex) NickName = nickName;
    }

    internal static void SetMobilePhoneNumber(int loginIndex, string? phoneNumber)
    {
        if (loginIndex == LoginIndex) MobilePhoneNumber = phoneNumber;
    }

    internal static void SetEmail(int loginIndex, string? email)
    {
        if (loginIndex == LoginIndex) Email = email;
    }

    internal static void SetRealNameVerified(int loginIndex)
    {
        if (loginIndex == LoginIndex) RealNameVerified = true;
    }

    internal static void UpdatePasswordUpdateTime(int loginIndex, long time)
    {
        if (loginIndex == LoginIndex) PasswordUpdateTime = time;
    }

    /// <summary>Replaces the session, also in the saved credential if there is one.</summary>
    internal static void UpdateSession(int loginIndex, string? session)
    {
        if (loginIndex != LoginIndex) return;
        Session = session;
        if (GetSavedLoginCredential() is not { } credential) return;
        credential.SessionToken = session;
        Save(credential);
    }

    static void Take(LoginData data, AccountType? accountType)
    {
        TakeProfile(data);
        Session = data.SessionToken;
        RoleId = data.RoleId;
        RoleInfos = WithoutNulls(data.RoleInfos);
        (CouponActivityData, IsAuthenticatedAccount) = (data.CouponActivityData, data.IsAuthenticatedAccount);
        (ExtraData, LoginAccountType) = (data.ExtraData, accountType);
    }

    static void TakeProfile(UserData data)
    {
        NickName = data.NickName;
        Avatar = data.Avatar;
        MobilePhoneNumber = data.MobilePhoneNumber;
        Email = data.Email;
        RealNameVerified = data.RealNameVerified;
        PasswordUpdateTime = data.PasswordUpdateTime;
        LoginDeviceInfos = WithoutNulls(data.LoginDeviceInfos);
        (Coupons, AccountBalance) = (WithoutNulls(data.Coupons), data.AccountBalance);
    }

    /// <summary>Removes null items from a list. A reply may contain some.</summary>
    static List<T>? WithoutNulls<T>(List<T>? items) where T : class
    {
        items?.RemoveAll(static item => item is null);
        return items;
    }

    /// <summary>Saves the credential of a login. If a reply has no account id, that of an earlier login of the same type is kept.</summary>
    static void SavedLoginCredential(string? accountId, AccountType? accountType, string? session)
    {
        var credential = GetSavedLoginCredential() is { } saved && saved.AccountType == accountType ? saved : new LoginCredential(accountType);
        credential.SessionToken = session;
        if (!string.IsNullOrEmpty(accountId)) credential.AccountId = accountId;
        Save(credential);
    }

    static void Save(LoginCredential credential) => ProtectedText.Save(LoginCredentialKey, Json.From(credential));

    [ResetState]
    static void Reset()
    {
        Take(new LoginData(), null);
        LoginIndex = lastLogin = 0;
    }
}
