namespace Zarn;

/// <summary>Base of the states of the dog-fight camera. There is one instance of each.</summary>
public abstract class CamState
{
    public CamStateMachine machine;

    public abstract void Enter();

    /// <summary>Updates the camera. Called every frame after the planes have moved.</summary>
    public virtual void Execute() { }

    public virtual void Exit() { }
}
