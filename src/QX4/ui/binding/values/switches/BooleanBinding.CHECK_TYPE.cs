namespace UIBinding;

public abstract partial class BooleanBinding
{
    public enum CHECK_TYPE
    {
        Boolean = 0,
        EqualToReference = 1,
        GreaterThanReference = 2,
        LessThanReference = 3,

        /// <summary>True between the two limits, excluding the limits themselves.</summary>
        Between = 4,

        EqualToString = 5,
        IsEmpty = 6,
        IsEven = 7,
        BitTrue = 8,
    }
}
