/*
 * An observable short compared exactly, by the default equality of its base.
 */
namespace UIBinding;

public class ShortProperty(short value) : Property<short>(value)
{
    public ShortProperty() : this(default) { }
}
