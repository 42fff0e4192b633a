namespace Zarn.SM;

/// <summary>A state of a <see cref="StateMachine"/>. It is identified by its class.</summary>
public interface IStateNode
{
    /// <summary>Called once, when the state is added to a machine.</summary>
    void OnCreate(StateMachine machine);

    void OnEnter(object? param);

    void OnUpdate();

    void OnExit();
}
