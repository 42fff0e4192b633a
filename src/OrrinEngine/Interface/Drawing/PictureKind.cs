namespace OrrinEngine;

/// <summary>Where the shader finds the picture of a corner.</summary>
enum PictureKind : byte
{
    Atlas,
    Letter,
    OwnTexture,
}
