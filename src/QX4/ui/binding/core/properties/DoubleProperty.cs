/*
 * An observable double compared as float, so going from 1 to 1.0000001 is no change.
 */
namespace UIBinding;

public class DoubleProperty(double value) : Property<double>(value)
{
    public DoubleProperty() : this(default) { }

    protected override bool IsValueDifferent(double value) => !Tolerance.AreClose((float)Value, (float)value);
}
