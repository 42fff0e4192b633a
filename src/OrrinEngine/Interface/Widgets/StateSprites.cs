namespace OrrinEngine;

/// <summary>Sprites for a widget's states. A state without one keeps the normal sprite.</summary>
public sealed class StateSprites
{
    [Stored] public Sprite? Highlighted;
    [Stored] public Sprite? Pressed;
    [Stored] public Sprite? Selected;
    [Stored] public Sprite? Disabled;

    public Sprite? Of(WidgetState state) => state switch
    {
        WidgetState.Highlighted => Highlighted.OrNull(),
        WidgetState.Pressed => Pressed.OrNull(),
        WidgetState.Selected => Selected.OrNull(),
        WidgetState.Disabled => Disabled.OrNull(),
        _ => null,
    };
}
