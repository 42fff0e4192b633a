/*
 * An observable colour that ignores changes whose distance across all four channels is below about
 * 0.00001.
 */
namespace UIBinding;

public class ColorProperty(Color value) : Property<Color>(value)
{
    public ColorProperty() : this(default) { }

    protected override bool IsValueDifferent(Color value) => !Tolerance.IsNothing(((Vector4)Value - (Vector4)value).LengthSquared());
}
