namespace Zarn.SM;

public abstract class StateNode : IStateNode
{
    protected StateMachine machine;

    public virtual void OnCreate(StateMachine machine) => this.machine = machine;

    public abstract void OnEnter(object? param);

    public virtual void OnUpdate() { }

    public virtual void OnExit() { }
}
