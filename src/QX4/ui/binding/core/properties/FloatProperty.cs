/*
 * An observable float that ignores changes below about a millionth of its size.
 */
namespace UIBinding;

public class FloatProperty(float value) : Property<float>(value)
{
    public FloatProperty() : this(default) { }

    protected override bool IsValueDifferent(float value) => !Tolerance.AreClose(Value, value);
}
