namespace ZarnGUI;

/// <summary>How a recycling container decides the number of cells in a line.</summary>
public enum Constraint
{
    /// <summary>As many as fit across the viewport.</summary>
    Flexible,
    FixedCount,
}
