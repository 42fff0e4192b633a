namespace Zarn;

/// <summary>Base of the states of an <see cref="AIPlaneFireStateMachine"/>.</summary>
public abstract class AIPlaneFireState : AIPlaneState
{
    protected AIPlaneFireStateMachine Weapons => Machine.FireStateMachine;

    public sealed override bool Excute()
    {
        if (Step() is { } next) Weapons.EnterState(next);
        return false;
    }

    /// <summary>Runs one frame. Returns the next state, or null to stay.</summary>
    protected abstract AIPlaneFireState? Step();
}
