namespace Zarn;

/// <summary>A flame with sparks, which fly faster the harder the engine works.</summary>
public class EngineFlameV6_E1 : EngineFlameV6
{
    [Stored] public ParticleSystem? dots;

    [Stored] public float dotsStartSpeedSmoothTime = 0.2f;

    float dotsStartSpeedTarget = SparkSpeed(SpeedStatus.Normal);
    float dotsStartSpeedVelocity;

    public override void ChangeSpeedStatus(SpeedStatus newStatus)
    {
        if (newStatus == curSpeedStatus) return;
        base.ChangeSpeedStatus(newStatus);
        dotsStartSpeedVelocity = 0;
        if (newStatus != SpeedStatus.None) dotsStartSpeedTarget = SparkSpeed(newStatus);
    }

    protected override void UpdateEffect()
    {
        base.UpdateEffect();
        if (dots.Exists()) dots.StartSpeed = Mathx.SmoothDamp(dots.StartSpeed, dotsStartSpeedTarget, ref dotsStartSpeedVelocity, dotsStartSpeedSmoothTime, Time.Delta);
    }

    /// <summary>Metres a second.</summary>
    static float SparkSpeed(SpeedStatus status) => status switch
    {
        SpeedStatus.SpeedUp => 20,
        SpeedStatus.SpeedDown => 2,
        _ => 12,
    };
}
