namespace OrrinEngine;

/// <summary>A corner of a sprite; the fields are the inputs of sprite shaders, in this order.</summary>
/// <param name="Sun">Direction to the sun as seen by the sprite: right, up, towards the eye.</param>
/// <param name="Burn">How hot the sprite glows, and the share of it that only adds light.</param>
readonly record struct SpriteVertex(Vector3 Position, Vector2 Uv, Vector3 Sun, Color Color, Vector2 Burn);
