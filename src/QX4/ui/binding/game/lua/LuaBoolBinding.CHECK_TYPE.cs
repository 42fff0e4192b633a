/*
 * The base class copies this setting to a differing enum type by number, so the numbers must
 * agree.
 */
namespace UIBinding;

public abstract partial class LuaBoolBinding
{
    public enum CHECK_TYPE
    {
        Boolean = 0,
        EqualToReference = 1,
        GreaterThanReference = 2,
        LessThanReference = 3,
        Between = 4,
        EqualToString = 5,
        IsEmpty = 6,
        IsEven = 7,
        ByteAnd = 8,
    }
}
