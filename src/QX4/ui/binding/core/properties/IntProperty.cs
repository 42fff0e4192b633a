/*
 * An observable int compared exactly; setting an equal value notifies nobody.
 */
namespace UIBinding;

public class IntProperty(int value) : Property<int>(value)
{
    public IntProperty() : this(default) { }
}
