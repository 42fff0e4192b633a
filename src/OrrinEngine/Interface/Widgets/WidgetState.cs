namespace OrrinEngine;

/// <summary>The visible states of a widget.</summary>
public enum WidgetState
{
    Normal,

    /// <summary>The pointer is over it.</summary>
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}
