namespace Zarn;

/// <summary>A state of the dog-fight camera. Each kind exists once.</summary>
public abstract class CamState
{
    public CamStateMachine machine;

    public abstract void Enter();

    /// <summary>Each frame, after the planes have moved.</summary>
    public virtual void Execute() { }

    public virtual void Exit() { }
}
