/*
 * An observable bool that notifies only when the new value is unequal.
 */
namespace UIBinding;

public class BoolProperty(bool value) : Property<bool>(value)
{
    public BoolProperty() : this(default) { }
}
