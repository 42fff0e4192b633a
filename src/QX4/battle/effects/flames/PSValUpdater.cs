namespace Zarn;

/// <summary>Base of smooth changes to a value of new particles.</summary>
public abstract class PSValUpdater(ParticleSystem system, float smoothTime)
{
    float targetVal;
    float changeVelocity;

    protected ParticleSystem System { get; } = system;

    protected abstract float Value { get; set; }

    public void SetTargetVal(float targetVal) => (this.targetVal, changeVelocity) = (targetVal, 0);

    [PublicApi]
    public void ResetChangeVelocity() => changeVelocity = 0;

    /// <summary>Moves the value one step towards its target.</summary>
    public void UpdateValue() => Value = Mathx.SmoothDamp(Value, targetVal, ref changeVelocity, smoothTime, Time.Delta);
}
