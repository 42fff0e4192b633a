using Newtonsoft.Json;

namespace Zarn.ZarnID;

// What the player typed into the account field before.
public static partial class ZarnIDMgr
{
    const string InputTypeKey = "ZarnID_InputType";
    const int MaxSavedAccounts = 10;

    /// <summary>Runs after each change of a list of saved accounts.</summary>
    public static Action? OnSavedAccountsChanged;

    /// <summary>The player's last choice as an <see cref="InputType"/>; always e-mail where phone numbers are not offered.</summary>
    public static int GetSavedInputType() =>
        SupportPhoneNumberLogin || SupportPhoneNumberRegister ? ZarnPrefs.GetInt(InputTypeKey) : (int)InputType.Email;

    public static void SaveInputType(InputType inputType) => ZarnPrefs.SetInt(InputTypeKey, (int)inputType);

    /// <summary>Stores a choice for a player who has never made one.</summary>
    public static void SetDefaultInputType(InputType inputType)
    {
        if (!ZarnPrefs.HasKey(InputTypeKey)) SaveInputType(inputType);
    }

    /// <summary>The saved accounts, latest first. Phone numbers have the form "(86)13912345678".</summary>
    public static List<string> GetSavedAccounts(InputType type)
    {
        try
        {
            return JsonConvert.DeserializeObject<List<string>>(ZarnPrefs.GetString(AccountsKey(type))) ?? [];
        }
        catch (JsonException)
        {
            Log.Logger.Warning("The saved accounts of type {Type} are unreadable", type);
            return [];
        }
    }

    /// <summary>Puts an account at the front of its list.</summary>
    public static void SaveInputTypeValue(InputType inputType, string value)
    {
        var accounts = GetSavedAccounts(inputType);
        accounts.Remove(value);
        accounts.Insert(0, value);
        SaveAccounts(inputType, accounts);
    }

    public static void DeleteSavedAccount(InputType inputType, int index)
    {
        var accounts = GetSavedAccounts(inputType);
        accounts.RemoveAt(index);
        SaveAccounts(inputType, accounts);
    }

    static void SaveAccounts(InputType inputType, List<string> accounts)
    {
        ZarnPrefs.SetString(AccountsKey(inputType), JsonConvert.SerializeObject(accounts.Take(MaxSavedAccounts)));
        OnSavedAccountsChanged?.Invoke();
    }

    static string AccountsKey(InputType type) => $"ZarnID_{type}_Accounts";
}
