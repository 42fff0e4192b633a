namespace UIMark;

public enum MarkType : byte
{
    /// <summary>Follows the value: a bool is a dot, a count a numbered dot, a text a custom mark.</summary>
    Auto = 0,
    Point = 1,
    PointNum = 2,

    /// <summary>A copy of a template that the mark names, or else its own object.</summary>
    Custom = 4,
}
