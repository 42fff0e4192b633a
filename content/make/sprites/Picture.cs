namespace SpriteMaker;

/// <summary>One white sprite, to be tinted where it is used.</summary>
/// <param name="Size">In interface units.</param>
/// <param name="Border">In units, on all sides: what keeps its size when the sprite is stretched.</param>
/// <param name="Softness">Units over which its edge fades out.</param>
/// <param name="Halo">Units of dark rim, for thin lines that must be seen against any sky.</param>
sealed record Picture(string Name, Vector2 Size, Shape Shape, float Border = 0, float Softness = 0, float Halo = 0)
{
    /// <summary>Enough for a display of twice the reference height.</summary>
    public const int PixelsPerUnit = 2;

    /// <summary>For pictures with a halo whose colour no page sets.</summary>
    public Color Color { get; init; } = Color.White;

    const int Samples = 4;
    const float HaloAlpha = 0.8f;

    public Texture2D Draw()
    {
        var texture = new Texture2D((int)(Size.X * PixelsPerUnit), (int)(Size.Y * PixelsPerUnit));
        for (var y = 0; y < texture.Height; y++)
            for (var x = 0; x < texture.Width; x++)
                texture[x, y] = Halo > 0 ? WithHalo(x, y) : new Color(1, 1, 1, Softness > 0 ? Fade(Shape(At(x + 0.5f, y + 0.5f))) : Cover(x, y));

        return texture;
    }

    static Vector2 At(float x, float y) => new Vector2(x, y) / PixelsPerUnit;

    Color WithHalo(int x, int y)
    {
        var cover = Cover(x, y);
        var alpha = cover + (1 - cover) * HaloAlpha * Math.Clamp(Halo - Shape(At(x + 0.5f, y + 0.5f)), 0, 1);
        var light = alpha > 0 ? cover / alpha : 0;
        return new Color(Color.R * light, Color.G * light, Color.B * light, alpha);
    }

    float Fade(float distance)
    {
        var share = Math.Clamp(-distance / Softness, 0, 1);
        return share * share * (3 - 2 * share);
    }

    float Cover(int x, int y)
    {
        var sum = 0f;
        for (var i = 0; i < Samples * Samples; i++)
        {
            var distance = Shape(At(x + (i % Samples + 0.5f) / Samples, y + (i / Samples + 0.5f) / Samples)) * PixelsPerUnit;
            sum += Math.Clamp(0.5f - distance * Samples, 0, 1);
        }

        return sum / (Samples * Samples);
    }
}
