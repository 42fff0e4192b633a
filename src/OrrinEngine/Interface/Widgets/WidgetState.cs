namespace OrrinEngine;

/// <summary>What a widget shows of itself.</summary>
public enum WidgetState
{
    Normal,

    /// <summary>The pointer is over it.</summary>
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}
