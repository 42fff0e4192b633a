/*
 * An observable byte without tolerance, so a step of 1 notifies.
 */
namespace UIBinding;

public class ByteProperty(byte value) : Property<byte>(value)
{
    public ByteProperty() : this(default) { }
}
