namespace ZarnGUI;

/// <summary>How a <see cref="CanvasPadding"/> applies its insets.</summary>
public enum PosMoveMode
{
    /// <summary>Shrinks the rectangle by changing its anchors.</summary>
    Anchor = 1,

    /// <summary>Moves the rectangle.</summary>
    Position = 2,
}
