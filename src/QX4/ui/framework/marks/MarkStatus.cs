namespace UIMark;

/// <summary>The look of a mark.</summary>
public enum MarkStatus : byte
{
    Default = 8,
    Green = 16,

    /// <summary>The small numbered dot.</summary>
    Tiny = 32,
}
