namespace Zarn;

/// <summary>What a pilot at a desk does with keys and buttons.</summary>
public enum PilotAction
{
    NoseUp,
    NoseDown,
    TurnLeft,
    TurnRight,
    SpeedUp,
    SpeedDown,
    RollLeft,
    RollRight,
    TurnBack,
    ClimbOut,
    SwitchCamera,
    Smoke,
    Cannon,
    Missile,
    Decoy,
    DogFight,
    NextTarget,
    GroundMissile,
    MissileCamera,

    // What the player's wingmen are to do.
    OrderAttack,
    OrderCover,
    OrderGather,
}
