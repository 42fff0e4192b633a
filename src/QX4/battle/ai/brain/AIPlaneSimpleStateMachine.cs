namespace Zarn;

/// <summary>A state machine with one current state.</summary>
public class AIPlaneSimpleStateMachine(AIPlaneEntity entity)
{
    public AIPlaneEntity Entity => entity;

    public IAIPlaneState? CurrentState { get; private set; }

    public AIPlaneStateType CurrentStateType => CurrentState?.StateType ?? AIPlaneStateType.Null;

    /// <summary>Entering the current state again also exits it first.</summary>
    public virtual void EnterState(IAIPlaneState? state)
    {
        CurrentState?.Exit();
        CurrentState = state;
        state?.Enter(entity);
    }

    public virtual void ExcuteMachine() => CurrentState?.Excute();

    public virtual void ClearAllState() => EnterState(null);
}
