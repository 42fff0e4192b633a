namespace Zarn;

/// <summary>The actions of a pilot with keyboard, mouse or gamepad.</summary>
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
