namespace OrrinEngine;

/// <summary>Which texture a vertex samples from.</summary>
enum PictureKind : byte
{
    Atlas,
    Letter,
    OwnTexture,
}
