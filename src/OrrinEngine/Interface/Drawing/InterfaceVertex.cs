using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>What the interface's shader gets for each corner.</summary>
/// <param name="Position">In pixels from the canvas's lower left corner.</param>
/// <param name="Uv">In texels of the atlas, or from 0 to 1 in a texture of its own.</param>
/// <param name="Mode">Number of its clip, then its <see cref="PictureKind"/>.</param>
[StructLayout(LayoutKind.Sequential)]
record struct InterfaceVertex(Vector3 Position, Vector2 Uv, Color32 Color, Color32 Mode, Vector2 Uv1);
