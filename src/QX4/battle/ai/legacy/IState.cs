namespace Zarn;

/// <summary>A state of the legacy brain. States talk to each other only through the entity.</summary>
public interface IState
{
    /// <summary>Global states are entered once, before the brain's level is known.</summary>
    void AIEnter(AIEntity entity) { }

    /// <summary>One frame. A global state that returns true keeps all later states from running in this frame.</summary>
    bool AIExecute(AIEntity entity);

    void AIExit(AIEntity entity) { }
}
