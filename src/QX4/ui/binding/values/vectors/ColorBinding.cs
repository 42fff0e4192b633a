namespace UIBinding;

/// <summary>Base of bindings to a colour; white if there is none.</summary>
public abstract class ColorBinding : PlainBinding<Color>
{
    protected override Color Fallback => Color.White;

    protected Color GetValue() => Read(BoundProperty);
}
