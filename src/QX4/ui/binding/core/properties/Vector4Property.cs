/*
 * An observable 4D vector that ignores changes whose length over all components is below about
 * 0.00001.
 */
namespace UIBinding;

public class Vector4Property(Vector4 value) : Property<Vector4>(value)
{
    public Vector4Property() : this(default) { }

    protected override bool IsValueDifferent(Vector4 value) => !Tolerance.IsNothing((Value - value).LengthSquared());
}
