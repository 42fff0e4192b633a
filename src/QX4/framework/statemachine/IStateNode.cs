namespace Zarn.SM;

/// <summary>One state of a <see cref="StateMachine"/>, known by its class.</summary>
public interface IStateNode
{
    /// <summary>Once, when the node is added to a machine.</summary>
    void OnCreate(StateMachine machine);

    void OnEnter(object? param);

    void OnUpdate();

    void OnExit();
}
