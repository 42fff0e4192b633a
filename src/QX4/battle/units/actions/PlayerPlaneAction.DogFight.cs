namespace Zarn;

/// <summary>Starts and ends the dog-fight mode, in which <see cref="DFMStateMachine"/> steers the plane after the locked target.</summary>
public partial class PlayerPlaneAction
{
    DFMStateMachine? dfmStateMachine;

    public bool IsDfmFollow => dfmStateMachine.Exists() && dfmStateMachine.IsDfmFollow;

    /// <summary>An air target is locked and near enough, and the player is not looking around.</summary>
    public bool CanDFM => dfmStateMachine.Exists() && LockedTarget.Exists() && SqrDistanceTo(LockedTarget) < DFMStateMachine.DfmSqrDis
        && !CameraManager.IsCameraActive(CameraType.SecCam);

    void OnDfmButton()
    {
        if (DFMStateMachine.IsRunning)
            Messenger.Broadcast("DfmExit", MessengerMode.DontRequireListener);
        else if (CanDFM)
            Messenger.Broadcast("DfmBegin", MessengerMode.DontRequireListener);
        else if (TextManager.Exist)
            TextManager.Inst.ShowDFMTip(LanguageManager.GetValue(LockedTarget.Exists() ? "DFMMsg2" : "DFMMsg1"));
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (DFMStateMachine.IsRunning && unit.Transform == LockedTarget) Messenger.Broadcast("DfmExit", MessengerMode.DontRequireListener);
    }
}
