/*
 * An observable 3D vector with an absolute tolerance of about 0.00001; a NaN component always
 * counts as a change.
 */
namespace UIBinding;

public class Vector3Property(Vector3 value) : Property<Vector3>(value)
{
    public Vector3Property() : this(default) { }

    protected override bool IsValueDifferent(Vector3 value) => !Tolerance.IsNothing((Value - value).LengthSquared());
}
