namespace ZarnGUI;

/// <summary>How a recycling container determines the number of cells per line.</summary>
public enum Constraint
{
    /// <summary>As many as fit across the viewport.</summary>
    Flexible,
    FixedCount,
}
