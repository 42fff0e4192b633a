namespace OrrinEngine;

/// <summary>Texture area, colour and glow of a sprite.</summary>
/// <param name="Area">Its part of the texture: see <see cref="SoftSprites"/>.</param>
/// <param name="Heat">Glows like fire from about 0.5 on; 2.5 is the heart of an explosion.</param>
/// <param name="Light">Share that only adds light instead of covering what is behind: 0 smoke, 1 a lamp.</param>
public readonly record struct SpriteLook(Rect Area, Color Color, float Heat = 0, float Light = 0);
