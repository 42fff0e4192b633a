namespace Zarn;

/// <summary>Base of the states of the dog-fight mode. There is one instance of each.</summary>
public abstract class DFMState
{
    public DFMStateMachine machine;

    protected Transform Plane => machine.Transform;

    protected Transform? Target => machine.PlayerPlaneAction.LockedTarget.OrNull();

    public abstract void Enter();

    /// <summary>Called once in each flight step.</summary>
    public virtual void Execute() { }

    public virtual void Exit() { }

    protected static void ChangeCamera(CamState state)
    {
        if (CamStateMachine.Exist) CamStateMachine.Inst.ChangeCamState(state);
    }

    /// <summary>Turns the nose towards a point, and banks the plane like the target. Each has the whole rate: a banked target would get away otherwise.</summary>
    protected void TurnTowards(Vector3 aim, Transform target, float degreesPerSecond)
    {
        var step = degreesPerSecond * Time.Delta;
        Plane.Rotation = Mathx.RotateTowards(Plane.Rotation, Mathx.LookRotation(aim - Plane.Position, Plane.Up), step);
        Plane.Rotation = Mathx.RotateTowards(Plane.Rotation, Mathx.LookRotation(Plane.Forward, target.Up), step);
    }
}
