namespace Zarn;

/// <summary>A state of the <see cref="AIPlaneFireStateMachine"/>.</summary>
public abstract class AIPlaneFireState : AIPlaneState
{
    protected AIPlaneFireStateMachine Weapons => Machine.FireStateMachine;

    public sealed override bool Excute()
    {
        if (Step() is { } next) Weapons.EnterState(next);
        return false;
    }

    /// <summary>Runs one frame and returns the state to switch to, or null to stay.</summary>
    protected abstract AIPlaneFireState? Step();
}
