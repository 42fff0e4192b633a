namespace Lintel.Vista.Effects;

/// <summary>Draws coloured copies behind a graphic: a drop shadow, an outline, or both.</summary>
/// <remarks>For text that only has to stay readable, the engine's <see cref="Outline"/> needs one copy instead of eight.</remarks>
public class OutlineShadow : StreamEffect
{
    const float MaxEffectDistance = 600;

    [Stored] public Effect Effect { get; set => Set(ref field, value); } = Effect.OutlineAndShadow;

    [Stored] public Color outlineEffectColor { get; set => Set(ref field, value); } = Color.Black;

    [Stored] public Vector2 outlineEffectDistance { get; set => Set(ref field, DistanceLimit(value)); } = new(1, -1);

    [Stored] public bool outlineUseGraphicAlpha { get; set => Set(ref field, value); } = true;

    [Stored] public Color shadowEffectColor { get; set => Set(ref field, value); } = Color.Black;

    [Stored] public Vector2 shadowEffectDistance { get; set => Set(ref field, DistanceLimit(value)); }

    [Stored] public bool shadowUseGraphicAlpha { get; set => Set(ref field, value); } = true;

    /// <summary>Number of rings in the round outline.</summary>
    [Stored] public int CircleCount { get; set => Set(ref field, Math.Clamp(value, 1, 5)); } = 2;

    /// <summary>Number of copies in the innermost ring.</summary>
    [Stored] public int FirstSample { get; set => Set(ref field, Math.Clamp(value, 1, 4)); } = 3;

    /// <summary>Number of additional copies in each further ring.</summary>
    [Stored] public int SampleIncrement { get; set => Set(ref field, Math.Clamp(value, 1, 4)); } = 2;

    /// <summary>Enlarges each glyph of the shadow by <see cref="ExpandSize"/>.</summary>
    [Stored] public bool UsePointProjection { get; set; } = true;

    [Stored] public Vector2 ExpandSize { get; set => Set(ref field, Vector2.Max(value, Vector2.Zero)); } = new(2, 2);

    public static Vector2 DistanceLimit(Vector2 distance) => Vector2.Clamp(distance, new Vector2(-MaxEffectDistance), new Vector2(MaxEffectDistance));

    /// <summary>Creates a shadow: appends the vertices from start to end unchanged, and moves and colours the originals.</summary>
    /// <param name="useGraphicAlpha">False keeps each vertex's own alpha instead of multiplying it by the colour's.</param>
    public static void ApplyShadowZeroAlloc(List<UiVertex> verts, Color32 color, int start, int end, float x, float y, bool useGraphicAlpha)
    {
        for (var i = start; i < end; i++)
        {
            var vertex = verts[i];
            verts.Add(vertex);
            var alpha = useGraphicAlpha ? (byte)(color.A * vertex.Color.A / 255) : vertex.Color.A;
            verts[i] = vertex with { Position = vertex.Position + new Vector3(x, y, 0), Color = color with { A = alpha } };
        }
    }

    /// <summary>Creates a shadow like <see cref="ApplyShadowZeroAlloc"/>, with each visible glyph enlarged by an offset.</summary>
    public static void ApplySpecialShadow(List<UiVertex> verts, Color32 color, int start, int end, float x, float y, bool useGraphicAlpha, Vector3 Offset)
    {
        ApplyShadowZeroAlloc(verts, color, start, end, x, y, useGraphicAlpha);
        for (var quad = start; quad + 6 <= end; quad += 6)
        {
            if (Mathx.Approximately(verts[quad].Position.Y, verts[quad + 4].Position.Y)) continue;
            for (var i = quad; i < quad + 6; i++) verts[i] = verts[i] with { Position = verts[i].Position + new Vector3(GlyphOffset(i), 0) * Offset };
        }
    }

    protected override void Modify(List<UiVertex> stream)
    {
        var count = stream.Count; // the graphic itself is always the last so many
        var hasBoth = Effect == Effect.OutlineAndShadow;
        if (Effect == Effect.Shadow || hasBoth && !Mathx.Same(shadowEffectDistance, Vector2.Zero))
        {
            var growth = UsePointProjection ? new Vector3(ExpandSize, 0) : default;
            ApplySpecialShadow(stream, shadowEffectColor, 0, count, shadowEffectDistance.X, shadowEffectDistance.Y, shadowUseGraphicAlpha, growth);
        }

        if (Effect == Effect.Outline)
            foreach (var corner in (ReadOnlySpan<Vector2>)[new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)])
                AddOutline(stream, count, corner);

        if (hasBoth && !Mathx.Same(outlineEffectDistance, Vector2.Zero)) AddRings(stream, count);
    }

    void AddRings(List<UiVertex> stream, int count)
    {
        for (var ring = 1; ring <= CircleCount; ring++)
        {
            var copies = FirstSample + (ring - 1) * SampleIncrement;
            for (var i = 0; i < copies; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring % 2 / 2f) * MathF.Tau / copies);
                AddOutline(stream, count, new Vector2(cos, sin) * ring / CircleCount);
            }
        }
    }

    void AddOutline(List<UiVertex> stream, int count, Vector2 share)
    {
        var way = outlineEffectDistance * share;
        ApplyShadowZeroAlloc(stream, outlineEffectColor, stream.Count - count, stream.Count, way.X, way.Y, outlineUseGraphicAlpha);
    }
}
