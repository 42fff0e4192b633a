namespace ZarnGUI;

/// <summary>The sides that a <see cref="CanvasPadding"/> insets.</summary>
[Flags]
public enum Mode
{
    Left = 1,
    Right = 2,
    Top = 4,
    Bottom = 8,
}
