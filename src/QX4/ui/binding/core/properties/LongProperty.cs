/*
 * An observable long compared exactly, without the float rounding of DoubleProperty.
 */
namespace UIBinding;

public class LongProperty(long value) : Property<long>(value)
{
    public LongProperty() : this(default) { }
}
