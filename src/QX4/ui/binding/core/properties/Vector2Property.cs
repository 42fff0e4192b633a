/*
 * An observable 2D vector that ignores moves shorter than about 0.00001, whatever its size.
 */
namespace UIBinding;

public class Vector2Property(Vector2 value) : Property<Vector2>(value)
{
    public Vector2Property() : this(default) { }

    protected override bool IsValueDifferent(Vector2 value) => !Tolerance.IsNothing((Value - value).LengthSquared());
}
