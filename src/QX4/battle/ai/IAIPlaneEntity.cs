namespace Zarn;

/// <summary>An AI plane's brain, as <see cref="AIControl"/> and the steering in <see cref="AIUtils"/> see it.</summary>
public interface IAIPlaneEntity
{
    /// <summary>The plane's root, which carries position, heading and pitch.</summary>
    Transform AITrans { get; }

    /// <summary>The model below the root. It only rolls, to show banking.</summary>
    Transform Fighter { get; }

    /// <summary>The root of <see cref="AttackTargetUnit"/>.</summary>
    Transform? AttackTarget { get; }

    UnitManager? AttackTargetUnit { get; }

    /// <summary>The state of the bank smoothing.</summary>
    float RotateZVelocity { get; set; }

    /// <summary>Metres a second along the nose.</summary>
    float CurrentSpeed { get; set; }

    /// <summary>The aerobatic manoeuvre in progress.</summary>
    AIAerobaticType AerobaticType { get; }

    /// <summary>Runs the brain for one frame.</summary>
    void ExecuteMachine();
}
