namespace OrrinEngine;

/// <summary>Colour factors for a widget's graphic in each state.</summary>
public sealed class StateColors
{
    [Stored] public Color Normal = Color.White;
    [Stored] public Color Highlighted = new(0.96f, 0.96f, 0.96f);
    [Stored] public Color Pressed = new(0.78f, 0.78f, 0.78f);
    [Stored] public Color Selected = new(0.96f, 0.96f, 0.96f);
    [Stored] public Color Disabled = new(0.78f, 0.78f, 0.78f, 0.5f);

    /// <summary>Brightness factor on all colours; above 1 it brightens dark graphics.</summary>
    [Stored] public float Multiplier = 1;

    /// <summary>Duration of a colour change in real seconds.</summary>
    [Stored] public float FadeSeconds = 0.1f;

    public Color Of(WidgetState state) => Choose(state) * Multiplier;

    Color Choose(WidgetState state) => state switch
    {
        WidgetState.Highlighted => Highlighted,
        WidgetState.Pressed => Pressed,
        WidgetState.Selected => Selected,
        WidgetState.Disabled => Disabled,
        _ => Normal,
    };
}
