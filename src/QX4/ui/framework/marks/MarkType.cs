namespace UIMark;

public enum MarkType : byte
{
    /// <summary>Depends on the value: a dot for a bool, a numbered dot for a count, a custom mark for a text.</summary>
    Auto = 0,
    Point = 1,
    PointNum = 2,

    /// <summary>A copy of the mark's own template, or else its own object.</summary>
    Custom = 4,
}
