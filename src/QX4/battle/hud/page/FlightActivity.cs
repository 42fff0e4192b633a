namespace Zarn;

/// <summary>What the player's plane is doing. The names are keys of the language.</summary>
public enum FlightActivity
{
    // By itself.
    Cruise,
    Climb,
    Descent,
    OnGround,

    // On a command.
    Accelerating,
    Braking,
    Rolling,
    TurningBack,
    ClimbingOut,
    AutoPilot,
}
