namespace ZarnGUI;

/// <summary>How a <see cref="CanvasPadding"/> applies its insets.</summary>
public enum PosMoveMode
{
    /// <summary>Shrinks the rectangle by moving its anchors.</summary>
    Anchor = 1,

    /// <summary>Moves it.</summary>
    Position = 2,
}
