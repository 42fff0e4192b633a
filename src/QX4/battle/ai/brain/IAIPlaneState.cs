namespace Zarn;

/// <summary>A state of an <see cref="AIPlaneEntity"/>. Each brain has one object of each state class and reuses it.</summary>
public interface IAIPlaneState
{
    AIPlaneStateType StateType { get; }

    /// <summary>The current phase of a state that has several; 0 otherwise.</summary>
    int Substep { get; }

    void Enter(AIPlaneEntity entity);

    /// <summary>
    /// Runs one frame. A global state returns true to claim the frame, so that later global states and the major state are skipped. A major state
    /// returns false when it has handed over to another.
    /// </summary>
    bool Excute();

    void Exit();
}
