namespace UIBinding;

/// <summary>What a place or a turn is told in.</summary>
public enum Space
{
    World = 0,

    /// <summary>Relative to the parent.</summary>
    Self = 1,
}
