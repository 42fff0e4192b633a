namespace OrrinEngine;

public enum GridConstraint
{
    /// <summary>As many cells in a line as fit.</summary>
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}
