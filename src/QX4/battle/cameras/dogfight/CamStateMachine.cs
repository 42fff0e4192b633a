namespace Zarn;

/// <summary>Controls the temporary camera during a dog fight. The plane's <see cref="DFMStateMachine"/> selects the states.</summary>
[ExecutionOrder(StepOrder.Camera)]
public class CamStateMachine : MonoSingleton<CamStateMachine>
{
    public CamState? currentState;

    /// <param name="state">Null only leaves the current state.</param>
    public void ChangeCamState(CamState? state)
    {
        currentState?.Exit();
        currentState = state;
        if (state == null) return;
        state.machine = this;
        state.Enter();
    }

    /// <summary>Ends the current state without calling its exit method, and returns to the view before the dog fight.</summary>
    public void ToNormalState()
    {
        currentState = null;
        if (CameraManager.IsCameraActive(CameraType.TempCam)) CameraManager.Inst.UnShowTempCamera();
    }

    protected override void Construct() { }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        if (!BattleManager.Exist || !BattleManager.Inst.IsInMovie) currentState?.Execute();
    }
}
