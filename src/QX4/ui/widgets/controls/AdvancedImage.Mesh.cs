/*
 * Builds the mesh of an image that may be flipped, mirrored or cut down to a frame. BuildMesh
 * picks one path from the sprite and the image kind: the base mesh, nine slices, the sprite's own
 * triangles or a single rectangle. Slices and the rectangle turn their texture ranges round with
 * Flipped and then go through AddMirror or AddBorders; nothing here applies flips, mirrors or
 * frames on the other two paths. IsRaycastSprite inverts SpriteToLocal, so a change to that matrix
 * moves the hit area along with the drawing.
 */
namespace VistaExtend;

// Texture ranges are (uMin, vMin, uMax, vMax); a flipped one runs backwards.
public partial class AdvancedImage
{
    public static void AddQuad(MeshBuilder mesh, Rect rect, Color32 color, Vector4 uv) => mesh.AddQuad(rect.Min, rect.Max, color, Low(uv), High(uv));

    /// <summary>Draws the picture in the left or upper half of the rectangle, and its mirror image in the other half.</summary>
    public static void AddMirror(MeshBuilder mesh, Rect rect, Color32 color, Vector4 uv, bool horizontal, bool vertical)
    {
        // Slices get no size, or a negative one, when the borders use up the rectangle; such cells
        // are skipped.
        if (rect.Width <= 0 || rect.Height <= 0) return;
        if (!horizontal && !vertical)
        {
            AddQuad(mesh, rect, color, uv);
            return;
        }

        // A grid of one or two cells each way, whose texture coordinates turn round on the middle line.
        var columns = horizontal ? 2 : 1;
        var rows = vertical ? 2 : 1;
        // The mesh may already hold other cells, so the indices count from here.
        var first = mesh.VertexCount;
        for (var x = 0; x <= columns; x++)
            for (var y = 0; y <= rows; y++)
            {
                var place = rect.Min + rect.Size * new Vector2(x, y) / new Vector2(columns, rows);
                // With both mirrors, u runs uMin, uMax, uMin from left to right and v runs vMax,
                // vMin, vMax upwards, so the upper half is upright. With a single row, y 0 takes
                // vMin and y 1 takes vMax.
                mesh.AddVertex(new Vector3(place, 0), color, new Vector2(x == 1 ? uv.Z : uv.X, y == rows - 1 ? uv.Y : uv.W));
                if (x == 0 || y == 0) continue;
                // Points are added column by column, so the neighbour to the left is rows + 1
                // indices back.
                var topRight = first + x * (rows + 1) + y;
                var topLeft = topRight - rows - 1;
                mesh.AddTriangle(topLeft - 1, topLeft, topRight);
                mesh.AddTriangle(topRight, topRight - 1, topLeft - 1);
            }
    }

    /// <param name="borders">Left, bottom, right, top, as shares of the rectangle.</param>
    public static void AddBorders(MeshBuilder mesh, Rect rect, Vector4 borders, Color32 color, Vector4 uv)
    {
        var (bottom, top) = (borders.Y, 1 - borders.W);
        if (borders.Y > 0) Band(new(0, 0), new(1, bottom));
        if (borders.W > 0) Band(new(0, top), new(1, 1));
        // The side bands stop at the bottom and top bands, because corners drawn twice would show
        // in a translucent colour.
        if (borders.X > 0) Band(new(0, bottom), new(borders.X, top));
        if (borders.Z > 0) Band(new(1 - borders.Z, bottom), new(1, top));

        // The same shares place the band and pick its texture, so the frame shows what the full
        // picture has there.
        void Band(Vector2 from, Vector2 to) =>
            mesh.AddQuad(rect.Min + rect.Size * from, rect.Min + rect.Size * to, color, Vector2.Lerp(Low(uv), High(uv), from), Vector2.Lerp(Low(uv), High(uv), to));
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (!enabledPopulateMesh) return;
        if (OverrideSprite.OrNull() is not { } sprite || Kind is ImageKind.Tiled or ImageKind.Filled) base.BuildMesh(mesh);
        else if (Kind == ImageKind.Sliced && sprite.Border != Vector4.Zero) BuildSliced(mesh, sprite);
        else if (Kind == ImageKind.Simple && UseSpriteMesh) BuildSpriteMesh(mesh, sprite);
        else AddCenter(mesh, GetDrawingRect(PreserveAspect && Kind == ImageKind.Simple), Flipped(sprite.OuterUv));
    }

    static Vector2 Low(Vector4 sides) => new(sides.X, sides.Y);

    static Vector2 High(Vector4 sides) => new(sides.Z, sides.W);

    /// <summary>
    /// Swaps opposite sides. This turns a texture range backwards, (0.2, 0, 0.6, 1) into (0.6, 0,
    /// 0.2, 1), and exchanges the widths of borders or padding.
    /// </summary>
    Vector4 Flipped(Vector4 sides)
    {
        if (horizontalFlip) (sides.X, sides.Z) = (sides.Z, sides.X);
        if (verticalFlip) (sides.Y, sides.W) = (sides.W, sides.Y);
        return sides;
    }

    void AddCenter(MeshBuilder mesh, Rect rect, Vector4 uv)
    {
        if (FillCenter) AddMirror(mesh, rect, Color, uv, horizontalMirror, verticalMirror);
        else AddBorders(mesh, rect, fillBorders, Color, uv);
    }

    void BuildSliced(MeshBuilder mesh, Sprite sprite)
    {
        var rect = GetPixelAdjustedRect();
        var (border, padding) = (Flipped(GetAdjustedBorders(rect)), Flipped(sprite.Padding) / PixelsPerUnit);
        var (outer, inner) = (Flipped(sprite.OuterUv), Flipped(sprite.InnerUv));
        // The right column repeats the left one backwards and the bottom row repeats the top one,
        // so they take over those widths. This has to follow the flip, which decides which side is
        // left or top.
        if (horizontalMirror) border.Z = border.X;
        if (verticalMirror) border.Y = border.W;

        ReadOnlySpan<Vector2> lines = [rect.Min + Low(padding), rect.Min + Low(border), rect.Max - High(border), rect.Max - High(padding)];
        // Each pair is the start and end of one column. With outer 0 to 1 and inner 0.25 to 0.75,
        // the last column is 0.75 to 1, or 0.25 to 0 when mirrored.
        ReadOnlySpan<Vector2> us = [new(outer.X, inner.X), new(inner.X, inner.Z), horizontalMirror ? new(inner.X, outer.X) : new(inner.Z, outer.Z)];
        ReadOnlySpan<Vector2> vs = [verticalMirror ? new(outer.W, inner.W) : new(outer.Y, inner.Y), new(inner.Y, inner.W), new(inner.W, outer.W)];
        for (var x = 0; x < 3; x++)
            for (var y = 0; y < 3; y++)
            {
                var cell = new Rect(lines[x].X, lines[y].Y, lines[x + 1].X - lines[x].X, lines[y + 1].Y - lines[y].Y);
                var uv = new Vector4(us[x].X, vs[y].X, us[x].Y, vs[y].Y);
                // Corners are already mirrored through their ranges. Edges are mirrored only along
                // their length, and the centre alone can become a frame.
                if (x == 1 && y == 1) AddCenter(mesh, cell, uv);
                else AddMirror(mesh, cell, Color, uv, horizontalMirror && x == 1, verticalMirror && y == 1);
            }
    }

    void BuildSpriteMesh(MeshBuilder mesh, Sprite sprite)
    {
        var toLocal = SpriteToLocal(sprite);
        foreach (var corner in sprite.Vertices)
            mesh.AddVertex(new Vector3(Vector2.Transform(corner, toLocal), 0), Color, (sprite.Part.Min + corner) / sprite.Texture.Size);

        // The sprite's indices are used without an offset, so the mesh must be empty before its
        // vertices are added.
        for (var rest = sprite.Triangles; rest.Length >= 3; rest = rest[3..]) mesh.AddTriangle(rest[0], rest[1], rest[2]);
    }

    /// <summary>Stretches the bounds of the sprite's own triangles over the rectangle.</summary>
    Matrix3x2 SpriteToLocal(Sprite sprite)
    {
        var rect = PreserveAspect ? FitAspect(GetPixelAdjustedRect(), sprite.Size, RectTransform.Pivot) : GetPixelAdjustedRect();
        // The bounds start inside out, so that the first corner replaces both; corners are
        // expected between zero and the sprite's size.
        var (min, max) = (sprite.Size, Vector2.Zero);
        foreach (var corner in sprite.Vertices) (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        // The leftmost matrix applies first. If the corners span (10, 0) to (90, 50) and the
        // rectangle is 160 by 100 from (-80, -50), corner (90, 50) becomes (80, 50), then (160,
        // 100), then (80, 50).
        return Matrix3x2.CreateTranslation(-min) * Matrix3x2.CreateScale(rect.Size / (max - min)) * Matrix3x2.CreateTranslation(rect.Min);
    }
}
