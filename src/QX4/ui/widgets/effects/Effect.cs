namespace Lintel.Vista.Effects;

/// <summary>The parts that an <see cref="OutlineShadow"/> draws.</summary>
public enum Effect
{
    None = 0,
    Shadow = 1,

    /// <summary>An outline of four diagonal copies.</summary>
    Outline = 2,

    /// <summary>The shadow, and a round outline of several rings of copies.</summary>
    OutlineAndShadow = 3,
}
