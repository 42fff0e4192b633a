/*
 * Adds sparks to the base flame by overriding its two virtual steps: ChangeSpeedStatus picks the
 * target speed, and UpdateEffect approaches it under the base's conditions for animating.
 */
namespace Zarn;

/// <summary>An engine flame with sparks, whose speed depends on the engine's power.</summary>
public class EngineFlameV6_E1 : EngineFlameV6
{
    // Metres a second.
    public const float fix_NormalDotsStartSpeed = 12, fix_MaxDotsStartSpeed = 20, fix_MinDotsStartSpeed = 2;

    [Stored] public ParticleSystem? dots;

    [Stored] public float dotsStartSpeedSmoothTime = 0.2f;

    float dotsStartSpeedTarget = fix_NormalDotsStartSpeed;
    float dotsStartSpeedVelocity;

    public override void ChangeSpeedStatus(SpeedStatus newStatus)
    {
        // Must come before the base call, which stores the new status; afterwards the two would
        // always be equal.
        if (newStatus == curSpeedStatus) return;
        base.ChangeSpeedStatus(newStatus);
        dotsStartSpeedVelocity = 0;
        if (newStatus != SpeedStatus.None) dotsStartSpeedTarget = SparkSpeed(newStatus);
    }

    protected override void UpdateEffect()
    {
        base.UpdateEffect();
        // Smooths from the particle system's own current speed, so no separate copy is kept.
        if (dots.Exists()) dots.StartSpeed = Mathx.SmoothDamp(dots.StartSpeed, dotsStartSpeedTarget, ref dotsStartSpeedVelocity, dotsStartSpeedSmoothTime, Time.Delta);
    }

    static float SparkSpeed(SpeedStatus status) => status switch
    {
        SpeedStatus.SpeedUp => fix_MaxDotsStartSpeed,
        SpeedStatus.SpeedDown => fix_MinDotsStartSpeed,
        _ => fix_NormalDotsStartSpeed,
    };
}
