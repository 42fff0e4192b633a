namespace Zarn.Inspector;

/// <summary>Keeps a number within limits.</summary>
public sealed class LimitAttribute(LimitAttribute.Mode mode, float lowerLimit, float upperLimit) : FieldDecorationAttribute
{
    readonly float _lowerLimit = mode == Mode.LimitUpper ? float.MinValue : lowerLimit;
    readonly float _upperLimit = mode == Mode.LimitLower ? float.MaxValue : upperLimit;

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

    public float LimitFloat(float value) => value < _lowerLimit ? _lowerLimit : MathF.Min(value, _upperLimit);

    /// <summary>Limits lose their fractions.</summary>
    public int LimitInteger(int value) => value < (int)_lowerLimit ? (int)_lowerLimit : Math.Min(value, (int)_upperLimit);
}
