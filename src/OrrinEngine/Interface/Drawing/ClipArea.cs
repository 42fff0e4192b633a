namespace OrrinEngine;

/// <summary>Where parts below a mask may be seen, in pixels of the canvas; the shader gets it as <see cref="Size"/> vectors.</summary>
record struct ClipArea(Vector2 Min, Vector2 Max, float Radius)
{
    public const int Size = 6;

    public static readonly ClipArea Everywhere = new(new Vector2(-1e6f), new Vector2(1e6f), 0);

    /// <summary>The place of a mask's picture: lower left corner and size.</summary>
    public Vector4 Picture { get; set; }

    /// <summary>The same in texels of the atlas; no size means there is no picture.</summary>
    public Vector4 Texels { get; set; }

    /// <summary>Borders of the picture that aren't stretched, in pixels.</summary>
    public Vector4 Border { get; set; }

    public float TexelsPerPixel { get; set; }

    /// <summary>The nearest mask around this one that has round corners: its centre, half its size and their radius.</summary>
    public Vector4 RoundBox { get; set; }

    public float RoundRadius { get; set; }

    public readonly bool IsEmpty => Min.X >= Max.X || Min.Y >= Max.Y;

    /// <summary>The area's centre and half its size.</summary>
    readonly Vector4 Box => new((Min + Max) / 2, (Max.X - Min.X) / 2, (Max.Y - Min.Y) / 2);

    /// <summary>The part of this area that is inside another one.</summary>
    public readonly ClipArea Within(in ClipArea outer)
    {
        var isWhole = Min.X >= outer.Min.X && Min.Y >= outer.Min.Y && Max.X <= outer.Max.X && Max.Y <= outer.Max.Y;
        var inner = this with { Min = Vector2.Max(Min, outer.Min), Max = Vector2.Min(Max, outer.Max), Radius = isWhole ? Radius : 0 };
        (inner.RoundBox, inner.RoundRadius) = outer.Radius > 0 ? (outer.Box, outer.Radius) : (outer.RoundBox, outer.RoundRadius);
        if (Texels == default)
        {
            inner.Picture = outer.Picture;
            inner.Texels = outer.Texels;
            inner.Border = outer.Border;
            inner.TexelsPerPixel = outer.TexelsPerPixel;
        }

        return inner;
    }

    public readonly void WriteTo(Span<Vector4> values)
    {
        values[0] = Box;
        values[1] = new Vector4(Radius, TexelsPerPixel, RoundRadius, 0);
        values[2] = Picture;
        values[3] = Texels;
        values[4] = Border;
        values[5] = RoundBox;
    }
}
