namespace Zarn.ZarnID;

/// <summary>The real-name form for players who need a verified name to continue.</summary>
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
