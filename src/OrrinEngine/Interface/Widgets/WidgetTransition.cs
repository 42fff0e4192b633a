namespace OrrinEngine;

/// <summary>How a widget shows its state.</summary>
public enum WidgetTransition
{
    None,
    Colors,
    Sprites,
}
