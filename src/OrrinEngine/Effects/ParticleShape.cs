namespace OrrinEngine;

/// <summary>What a particle looks like.</summary>
public enum ParticleShape
{
    /// <summary>One of four puffs of smoke, lit by the sun.</summary>
    Smoke,

    Glow,

    Star,

    /// <summary>The material's texture, whole or split into frames.</summary>
    Texture,
}
