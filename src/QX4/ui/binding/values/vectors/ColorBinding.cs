namespace UIBinding;

/// <summary>Shows a colour, white without one.</summary>
public abstract class ColorBinding : PlainBinding<Color>
{
    protected override Color Fallback => Color.White;

    protected Color GetValue() => Read(BoundProperty);
}
