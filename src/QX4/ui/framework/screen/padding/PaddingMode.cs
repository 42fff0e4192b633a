namespace ZarnGUI;

/// <summary>The sides that a <see cref="PaddingData"/> insets.</summary>
[Flags]
public enum PaddingMode
{
    Left = 1,
    Right = 2,
    Top = 4,
    Bottom = 8,
}
