namespace UIBinding;

/// <summary>The coordinate space of a position or a rotation.</summary>
public enum Space
{
    World = 0,

    /// <summary>Relative to the parent.</summary>
    Self = 1,
}
