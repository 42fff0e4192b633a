namespace OrrinEngine;

/// <summary>What a particle looks like.</summary>
public enum ParticleShape
{
    /// <summary>One of four puffs, lit by the sun.</summary>
    Smoke,

    Glow,

    Star,

    /// <summary>The material's texture, as a whole or cut into frames.</summary>
    Texture,
}
