namespace Zarn;

/// <summary>The interface of an AI plane's brain for <see cref="AIControl"/> and the steering in <see cref="AIUtils"/>.</summary>
public interface IAIPlaneEntity
{
    /// <summary>The plane's root, which has its position, heading and pitch.</summary>
    Transform AITrans { get; }

    /// <summary>The model below the root, which only rolls for banking.</summary>
    Transform Fighter { get; }

    /// <summary>The root of <see cref="AttackTargetUnit"/>.</summary>
    Transform? AttackTarget { get; }

    UnitManager? AttackTargetUnit { get; }

    /// <summary>The velocity for smoothing the bank angle.</summary>
    float RotateZVelocity { get; set; }

    /// <summary>Speed in metres per second.</summary>
    float CurrentSpeed { get; set; }

    /// <summary>The aerobatic manoeuvre in progress, if any.</summary>
    AIAerobaticType AerobaticType { get; }

    /// <summary>Runs the brain for one frame.</summary>
    void ExecuteMachine();
}
