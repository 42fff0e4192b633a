namespace Zarn;

/// <summary>Starts and ends the dog-fight mode, in which <see cref="DFMStateMachine"/> steers the plane towards the locked target.</summary>
public partial class PlayerPlaneAction
{
    DFMStateMachine? dfmStateMachine;

    public bool IsDfmFollow => dfmStateMachine.Exists() && dfmStateMachine.IsDfmFollow;

    /// <summary>True if a dog fight is possible: an air target is locked and close enough, and the player isn't looking around.</summary>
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
