namespace OrrinEngine;

/// <summary>A picture for the interface: a part of a texture with borders that keep their size when it is stretched.</summary>
public class Sprite : EngineObject
{
    ushort[] triangles = [0, 1, 2, 2, 3, 0];
    Vector2[] outline;

    /// <param name="part">In pixels from the bottom left; the whole texture when left out.</param>
    /// <param name="border">In pixels: left, bottom, right, top.</param>
    public Sprite(Texture texture, Rect? part = null, Vector4 border = default, float pixelsPerUnit = 100)
    {
        Texture = texture;
        Part = part ?? new Rect(0, 0, texture.Width, texture.Height);
        Border = border;
        PixelsPerUnit = pixelsPerUnit;
        Name = texture.Name;
        outline = [default, new Vector2(0, Part.Height), Part.Size, new Vector2(Part.Width, 0)];
    }

    public Texture Texture { get; }

    public Rect Part { get; }

    /// <summary>Size in pixels.</summary>
    public Vector2 Size => Part.Size;

    /// <summary>Left, bottom, right and top border in pixels.</summary>
    public Vector4 Border { get; }

    /// <summary>Transparent pixels that were cut away: left, bottom, right, top.</summary>
    public Vector4 Padding { get; init; }

    /// <summary>Pixels per metre when the sprite is drawn in the world.</summary>
    public float PixelsPerUnit { get; }

    /// <summary>Texture coordinates of the edges: left, bottom, right, top.</summary>
    public Vector4 OuterUv => ToUv(Part.Min, Part.Max);

    /// <summary>Texture coordinates of the area inside the borders: left, bottom, right, top.</summary>
    public Vector4 InnerUv =>
        ToUv(Part.Min + new Vector2(Border.X, Border.Y), Part.Max - new Vector2(Border.Z, Border.W));

    /// <summary>Vertices of the sprite's own triangles, in pixels from its bottom left.</summary>
    public ReadOnlySpan<Vector2> Vertices => outline;

    public ReadOnlySpan<ushort> Triangles => triangles;

    /// <summary>Sets a shape other than the rectangle.</summary>
    public void SetShape(Vector2[] vertices, ushort[] triangles)
    {
        outline = vertices;
        this.triangles = triangles;
    }

    Vector4 ToUv(Vector2 min, Vector2 max) =>
        new Vector4(min, max.X, max.Y) / new Vector4(Texture.Width, Texture.Height, Texture.Width, Texture.Height);
}
