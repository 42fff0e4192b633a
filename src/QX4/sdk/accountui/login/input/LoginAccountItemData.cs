using Newtonsoft.Json;
using Zarn.Varnel;

namespace Zarn.ZarnID;

/// <summary>An account that was signed in on this device, with its session.</summary>
[NotForScripts]
public class LoginAccountItemData
{
    public const string ZaRnIDLoginAccountsKey = "ZaRnID_LoginAccounts";

    const int MaxAccounts = 5;

    /// <summary>The account's phone number.</summary>
    public string? AccountId { get; set; }

    [NotLogged] public string? Session { get; set; }

    /// <summary>The saved accounts, latest last.</summary>
    public static List<LoginAccountItemData> GetLoginAccounts()
    {
        try
        {
            return JsonConvert.DeserializeObject<List<LoginAccountItemData>>(ProtectedText.Unprotect(ZarnPrefs.GetString(ZaRnIDLoginAccountsKey)) ?? "") ?? [];
        }
        catch (JsonException)
        {
            Log.Error("The list of signed-in accounts is unreadable."); // the exception can quote a session
            return [];
        }
    }

    public static void AddLoginAccounts(LoginResult loginResult)
    {
        var added = new LoginAccountItemData { AccountId = loginResult.Data?.MobilePhoneNumber, Session = loginResult.Data?.SessionToken };
        Save([.. Without(added).TakeLast(MaxAccounts - 1), added]);
    }

    /// <summary>Updates the saved session of the signed-in account, after a new password or address has replaced it.</summary>
    public static void RenewSession()
    {
        var accounts = GetLoginAccounts();
        if (accounts.Find(static account => account.AccountId == VarnelAccountMgr.MobilePhoneNumber) is not { } own || own.Session == VarnelAccountMgr.Session) return;
        own.Session = VarnelAccountMgr.Session;
        Save(accounts);
    }

    public static void DeleteLoginAccounts(LoginAccountItemData config) => Save([.. Without(config)]);

    static IEnumerable<LoginAccountItemData> Without(LoginAccountItemData other) =>
        GetLoginAccounts().Where(account => account.AccountId != other.AccountId);

    static void Save(List<LoginAccountItemData> accounts) => ProtectedText.Save(ZaRnIDLoginAccountsKey, JsonConvert.SerializeObject(accounts));
}
