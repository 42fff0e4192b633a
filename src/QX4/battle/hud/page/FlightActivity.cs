namespace Zarn;

/// <summary>The activities of the player's plane. The names are text keys.</summary>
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
