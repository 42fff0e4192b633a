namespace Nexo;

/// <summary>The flight states that a plane streams.</summary>
[Flags]
public enum SerializeFlyState
{
    None = 0,
    SpeedUp = 1,
    AutoPilot = 2,
    EnterAnim = 4,
    SpeedDown = 8,
    AeroClimbout = 16,
    AeroFlipFlop = 32,
    AeroRollLeft = 64,
    AeroRollRight = 128,
    DfmFollow = 256,
    LockByMissile = 512,
    EnergyProgress90 = 1024,

    /// <summary>The receiver has rejected the state.</summary>
    Invalid = int.MinValue,
}
