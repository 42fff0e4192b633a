namespace Zarn;

/// <summary>A stick that is simulated with four keys. It moves gradually: a short press gives a small deflection, a held key the full one.</summary>
public class KeyStick
{
    const float SecondsToFull = 0.35f;
    const float SecondsToCenter = 0.12f;

    /// <summary>The deflection: x to the right, y up.</summary>
    public Vector2 Value { get; private set; }

    public void Step(Vector2 wanted, float delta) => Value = new Vector2(Move(Value.X, wanted.X, delta), Move(Value.Y, wanted.Y, delta));

    public void Release() => Value = default;

    static float Move(float value, float wanted, float delta)
    {
        var returns = wanted * value <= 0 && value != 0;
        return returns ? Mathx.MoveTowards(value, 0, delta / SecondsToCenter) : Mathx.MoveTowards(value, wanted, delta / SecondsToFull);
    }
}
