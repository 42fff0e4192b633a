namespace SpriteMaker;

/// <summary>A square picture in colour, painted from back to front. It is 100 units wide, with the origin in its middle.</summary>
sealed class Painting(int pixels)
{
    static readonly Vector3 keyLight = Vector3.Normalize(new(-0.5f, 0.6f, 0.65f));
    static readonly Vector3 halfway = Vector3.Normalize(keyLight + Vector3.UnitZ);
    static readonly Vector3 shade = new(0.42f, 0.4f, 0.54f);

    readonly Vector3[] colors = new Vector3[pixels * pixels];

    /// <summary>The colour of the light that grazes solids from the right.</summary>
    public Vector3 RimLight { get; init; }

    float PixelSize => 100f / pixels;

    public static Vector3 Rgb(int hex) => new Vector3(hex >> 16, (hex >> 8) & 255, hex & 255) / 255;

    /// <param name="blur">Units over which its edge fades.</param>
    public void Fill(Shape shape, Vector3 color, float opacity = 1, float blur = 0) => Fill(shape, _ => color, opacity, blur);

    public void Fill(Shape shape, Func<Vector2, Vector3> colorAt, float opacity = 1, float blur = 0)
    {
        for (var i = 0; i < colors.Length; i++)
        {
            var point = new Vector2(i % pixels + 0.5f, i / pixels + 0.5f) * PixelSize - new Vector2(50);
            var cover = Math.Clamp(0.5f - shape(point) / MathF.Max(blur, PixelSize), 0, 1);
            if (cover > 0) colors[i] = Vector3.Lerp(colors[i], colorAt(point), opacity * cover * cover * (3 - 2 * cover));
        }
    }

    /// <summary>Paints a shape as a lit body that casts a shadow on what is behind it.</summary>
    /// <param name="roundness">Units from its edge over which it curves away.</param>
    public void Solid(Shape shape, Vector3 color, float roundness, float gloss = 0) => Solid(shape, _ => color, roundness, gloss);

    /// <inheritdoc cref="Solid(Shape, Vector3, float, float)"/>
    /// <param name="cut">A hole in it that does not change how it is lit.</param>
    public void Solid(Shape shape, Func<Vector2, Vector3> colorAt, float roundness, float gloss = 0, Shape? cut = null)
    {
        var outline = cut == null ? shape : shape.Without(cut);
        Fill(outline.Moved(new(0.5f, -1.1f)), Rgb(0x080610), 0.45f, blur: 3);
        Fill(outline, point =>
        {
            var normal = NormalOf(shape, point, roundness);
            var light = Vector3.Lerp(shade, new(1.12f, 1.09f, 1.04f), Math.Clamp(Vector3.Dot(normal, keyLight) * 1.05f + 0.12f, 0, 1));
            var shine = gloss * MathF.Pow(MathF.Max(Vector3.Dot(normal, halfway), 0), 70);
            return colorAt(point) * light + new Vector3(shine) + RimLight * 0.6f * MathF.Pow(MathF.Max(normal.X, 0), 5);
        });
    }

    public Texture2D ToTexture()
    {
        var texture = new Texture2D(pixels, pixels);
        for (var i = 0; i < colors.Length; i++)
        {
            var color = Vector3.Clamp(colors[i], Vector3.Zero, Vector3.One);
            texture[i % pixels, i / pixels] = new Color(color.X, color.Y, color.Z, 1);
        }

        return texture;
    }

    /// <summary>The slope is taken over a wide step, which smooths the creases of the distance field.</summary>
    static Vector3 NormalOf(Shape shape, Vector2 point, float roundness)
    {
        var (right, up) = (Vector2.UnitX * roundness / 4, Vector2.UnitY * roundness / 4);
        var slope = new Vector2(shape(point + right) - shape(point - right), shape(point + up) - shape(point - up)) / (roundness / 2);
        var tilt = slope / MathF.Max(slope.Length(), 1) * Math.Clamp(1 + shape(point) / roundness, 0, 1);
        return new(tilt, MathF.Sqrt(MathF.Max(0, 1 - tilt.LengthSquared())));
    }
}
