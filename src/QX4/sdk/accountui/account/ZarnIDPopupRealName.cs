namespace Zarn.ZarnID;

/// <summary>The real-name form for a player who may only go on with a verified name.</summary>
public class ZarnIDPopupRealName : ZarnIDBasePopup
{
    [Stored] public SettingSetRealName RealName;

    /// <summary>Runs after a successful verification, not when the player closes it.</summary>
    public Action? RealNameVerifiedSuccess;

    protected override void OnCreated() => RealName.OnSuccess = (_, _) =>
    {
        Close();
        RealNameVerifiedSuccess?.Invoke();
    };
}
