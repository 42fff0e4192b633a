namespace UIBinding;

public class QuaternionProperty(Quaternion value) : Property<Quaternion>(value)
{
    public QuaternionProperty() : this(default) { }

    /// <summary>Compares rotations. A quaternion and its negative count as different.</summary>
    protected override bool IsValueDifferent(Quaternion value) => !(Quaternion.Dot(Value, value) > 0.999999f);
}
