namespace Zarn.ZarnID;

/// <summary>The form for a new password as a pop-up.</summary>
public class ZarnIDPopupResetPass : ZarnIDBasePopup
{
    [Stored] public ZarnIDSubResetPass ZarnIDSubResetPass;

    protected override void OnCreated() => ZarnIDSubResetPass.OnSuccess = Close;
}
