namespace OrrinEngine;

public enum GridConstraint
{
    /// <summary>As many cells per line as fit.</summary>
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}
