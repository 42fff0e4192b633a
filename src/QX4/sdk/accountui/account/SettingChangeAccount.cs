namespace Zarn.ZarnID;

/// <summary>The part of the account page that lists the accounts to switch to.</summary>
public class SettingChangeAccount : SceneBehaviour
{
    /// <summary>Names the account that is signed in.</summary>
    [Stored] public Text CurAccount;
}
