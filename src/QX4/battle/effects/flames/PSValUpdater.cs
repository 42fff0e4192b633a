namespace Zarn;

/// <summary>Eases one value of new particles towards a target.</summary>
public abstract class PSValUpdater(ParticleSystem system, float smoothTime)
{
    float targetVal;
    float changeVelocity;

    protected ParticleSystem System { get; } = system;

    protected abstract float Value { get; set; }

    public void SetTargetVal(float targetVal) => (this.targetVal, changeVelocity) = (targetVal, 0);

    public void ResetChangeVelocity() => changeVelocity = 0;

    /// <summary>Makes this frame's step.</summary>
    public void UpdateValue() => Value = Mathx.SmoothDamp(Value, targetVal, ref changeVelocity, smoothTime, Time.Delta);
}
