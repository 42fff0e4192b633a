namespace Zarn.ZarnID;

/// <summary>The registration form as a pop-up.</summary>
public class ZarnIDPopupRegister : ZarnIDBasePopup
{
    [Stored] public ZarnIDSubRegister ZarnIDSubRegister;

    /// <summary>Runs after a registration, once the pop-up has closed.</summary>
    public Action? OnRegisterSuccess;

    protected override void OnCreated() => ZarnIDSubRegister.OnRegisterSuccess = () =>
    {
        Close();
        OnRegisterSuccess?.Invoke();
    };
}
