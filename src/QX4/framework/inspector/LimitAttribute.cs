namespace Zarn.Inspector;

/// <summary>Limits a number to a range.</summary>
public sealed class LimitAttribute(LimitAttribute.Mode mode, float lowerLimit, float upperLimit) : FieldDecorationAttribute
{
    readonly Mode limitMode = mode;
    readonly float lowerLimit = lowerLimit;
    readonly float upperLimit = upperLimit;

    public LimitAttribute(float lowerLimit) : this(Mode.LimitLower, lowerLimit, float.MaxValue)
    {
    }

    public LimitAttribute(float lowerLimit, int upperLimit) : this(Mode.LimitBoth, lowerLimit, upperLimit)
    {
    }

    public enum Mode
    {
        LimitLower = 0,
        LimitUpper = 1,
        LimitBoth = 2,
    }

    public float LimitFloat(float value) => Limit(value, lowerLimit, upperLimit);

    /// <summary>Limits an integer. Fractions of the limits are cut off.</summary>
    public int LimitInteger(int value) => Limit(value, (int)lowerLimit, (int)upperLimit);

    T Limit<T>(T value, T lower, T upper) where T : INumber<T> => limitMode switch
    {
        Mode.LimitLower => T.Max(value, lower),
        Mode.LimitUpper => T.Min(value, upper),
        Mode.LimitBoth => value < lower ? lower : T.Min(value, upper),
        _ => throw new ArgumentOutOfRangeException(nameof(limitMode), limitMode, null),
    };
}
