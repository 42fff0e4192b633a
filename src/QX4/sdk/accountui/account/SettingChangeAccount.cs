namespace Zarn.ZarnID;

/// <summary>The part of the account page that lists the accounts to switch to.</summary>
public class SettingChangeAccount : SceneBehaviour
{
    /// <summary>The label with the name of the signed-in account.</summary>
    [Stored] public Text CurAccount;
}
