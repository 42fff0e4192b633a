namespace Lintel.Vista.Effects;

/// <summary>What an <see cref="OutlineShadow"/> draws.</summary>
public enum Effect
{
    None = 0,
    Shadow = 1,

    /// <summary>Four diagonal copies.</summary>
    Outline = 2,

    /// <summary>The shadow, and a round outline of rings of copies.</summary>
    OutlineAndShadow = 3,
}
