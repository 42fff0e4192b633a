/*
 * Builds the glow's vertices for an image, through the base class or, for a sliced sprite with
 * borders, as the eight outer cells of a three by three grid around the image.
 */
namespace UIEffect;

/// <summary>A soft glow behind an image.</summary>
public class ImageHalo : Halo
{
    [Stored] public Sprite? haloSprite;

    /// <summary>Draws the sprite's borders as a frame around the image instead of stretching the whole sprite.</summary>
    [Stored] public bool useSlicedType;

    public ImageHalo() => expandSize = new Vector2(6, 4);

    protected override Sprite? HaloSprite => haloSprite;

    public void SetColorAndSize(float r, float g, float b, float a, float x, float y)
    {
        haloColor = new Color(r, g, b, a);
        Set(ref expandSize, new Vector2(x, y));
        UpdateMaterial();
    }

    protected override void AddHalo(List<UiVertex> halo, List<UiVertex> own, Sprite sprite)
    {
        if (!useSlicedType || sprite.Border == Vector4.Zero)
        {
            base.AddHalo(halo, own, sprite);
            return;
        }

        // Vertex 0 is the first quad's bottom left corner and the third from the end is the last
        // quad's top right, so the two span an image whose quads run in that order.
        var min = own[0].Position.AsVector2();
        var max = own[^3].Position.AsVector2();
        var outer = sprite.OuterUv;
        var inner = sprite.InnerUv;
        ReadOnlySpan<Vector2> lines = [min - expandSize, min, max, max + expandSize];
        ReadOnlySpan<Vector2> uvs = [new(outer.X, outer.Y), new(inner.X, inner.Y), new(inner.Z, inner.W), new(outer.Z, outer.W)];
        for (var cell = 0; cell < 9; cell++)
        {
            if (cell == 4) continue; // the image covers the centre
            for (var i = 0; i < 6; i++)
            {
                // Cells run up each column. Cell 5 is column 1, row 2, so its x goes from lines[1]
                // to lines[2] and its y from lines[2] to lines[3].
                var (x, y) = (cell / 3 + (ImageOffset(i).X > 0 ? 1 : 0), cell % 3 + (ImageOffset(i).Y > 0 ? 1 : 0));
                halo.Add(new UiVertex(new Vector3(lines[x].X, lines[y].Y, 0), haloColor, default) { Uv1 = new Vector2(uvs[x].X, uvs[y].Y) });
            }
        }
    }
}
