namespace Zarn;

/// <summary>A state of the legacy brain. States talk to each other only through the entity.</summary>
public interface IState
{
    /// <summary>Called once when the state is entered. For global states this happens before the brain's level is known.</summary>
    void AIEnter(AIEntity entity) { }

    /// <summary>Runs one frame. If a global state returns true, no later states run in this frame.</summary>
    bool AIExecute(AIEntity entity);

    void AIExit(AIEntity entity) { }
}
