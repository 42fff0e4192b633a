/*
 * Turns a rectangle and a sprite's texture coordinates into vertices and triangles that are
 * appended to the caller's MeshBuilder; the class keeps no state between calls. Image.BuildMesh
 * picks one entry method by its kind and hands over borders that GetAdjustedBorders has already
 * shrunk to fit. Slicing and tiling cut the rectangle at the borders and add a quad per piece.
 * Filling adds one cropped quad for straight methods and goes through AddSector for radial ones.
 * Positions and texture coordinates are interpolated by the same shares, so a cut piece shows a
 * cut picture, not a squeezed one.
 */
namespace OrrinEngine;

/// <summary>The meshes of images: plain functions from a rectangle and a sprite to quads.</summary>
static class ImageMesh
{
    /// <summary>
    /// Limits the whole tiles in the middle of a tiled image; cut tiles at the edges and the border
    /// pieces come on top.
    /// </summary>
    const int MostTiles = 4096;

    public static void AddSpriteMesh(MeshBuilder mesh, Rect rect, Sprite sprite, Color32 tint)
    {
        // The builder may already hold vertices, so the sprite's own indices, which start at 0,
        // are shifted by this count.
        var first = mesh.VertexCount;
        var texture = sprite.Texture.Size;
        foreach (var corner in sprite.Vertices)
            mesh.AddVertex(new Vector3(rect.Min + corner / sprite.Size * rect.Size, 0), tint, (sprite.Part.Min + corner) / texture);

        var triangles = sprite.Triangles;
        // The bound leaves out an incomplete group of one or two indices at the end.
        for (var i = 0; i + 2 < triangles.Length; i += 3)
            mesh.AddTriangle(first + triangles[i], first + triangles[i + 1], first + triangles[i + 2]);
    }

    /// <param name="border">Left, bottom, right, top, in units.</param>
    public static void AddSliced(MeshBuilder mesh, Rect rect, Vector4 border, Sprite sprite, Color32 tint, bool fillCenter)
    {
        var (outer, inner) = (sprite.OuterUv, sprite.InnerUv);
        // Four points on the diagonal are enough: the grid lines take their X and Y separately, so
        // piece (x, y) spans from places[x].X, places[y].Y to the next entries. The uvs follow the
        // same scheme.
        Span<Vector2> places = [rect.Min, rect.Min + new Vector2(border.X, border.Y), rect.Max - new Vector2(border.Z, border.W), rect.Max];
        Span<Vector2> uvs = [new(outer.X, outer.Y), new(inner.X, inner.Y), new(inner.Z, inner.W), new(outer.Z, outer.W)];
        for (var x = 0; x < 3; x++)
            for (var y = 0; y < 3; y++)
            {
                if (x == 1 && y == 1 && !fillCenter) continue;
                var min = new Vector2(places[x].X, places[y].Y);
                var max = new Vector2(places[x + 1].X, places[y + 1].Y);
                // A border of zero gives pieces without width or height, which are skipped.
                if (min.X < max.X && min.Y < max.Y)
                    mesh.AddQuad(min, max, tint, new Vector2(uvs[x].X, uvs[y].Y), new Vector2(uvs[x + 1].X, uvs[y + 1].Y));
            }
    }

    public static void AddTiled(MeshBuilder mesh, Rect rect, Vector4 border, Sprite sprite, float pixelsPerUnit, Color32 tint, bool fillCenter)
    {
        // The size of one repeated piece in units, borders excluded: a 64 pixel sprite with
        // borders of 8 at 1 pixel per unit gives 48. Without a middle to repeat, the method ends
        // below before drawing the borders too.
        var tile = (sprite.Size - new Vector2(sprite.Border.X + sprite.Border.Z, sprite.Border.Y + sprite.Border.W)) / pixelsPerUnit;
        var (outer, inner) = (sprite.OuterUv, sprite.InnerUv);
        var min = rect.Min + new Vector2(border.X, border.Y);
        var max = rect.Max - new Vector2(border.Z, border.W);
        if (tile.X <= 0 || tile.Y <= 0) return;
        // The root spreads the excess evenly over both axes. An area of 200 by 200 tiles is 40000
        // / 4096 = 9.77 times too many, so tiles grow by 3.125 per side and 64 by 64 remain.
        var tooMany = MathF.Sqrt((max.X - min.X) / tile.X * ((max.Y - min.Y) / tile.Y) / MostTiles);
        if (tooMany > 1) tile *= tooMany;

        if (fillCenter) Repeat(min, max, new Vector2(inner.X, inner.Y), new Vector2(inner.Z, inner.W));
        if (border == Vector4.Zero) return;
        Repeat(new(rect.Min.X, min.Y), new(min.X, max.Y), new(outer.X, inner.Y), new(inner.X, inner.W));
        Repeat(new(max.X, min.Y), new(rect.Max.X, max.Y), new(inner.Z, inner.Y), new(outer.Z, inner.W));
        Repeat(new(min.X, rect.Min.Y), new(max.X, min.Y), new(inner.X, outer.Y), new(inner.Z, inner.Y));
        Repeat(new(min.X, max.Y), new(max.X, rect.Max.Y), new(inner.X, inner.W), new(inner.Z, outer.W));
        Once(rect.Min, min, new(outer.X, outer.Y), new(inner.X, inner.Y));
        Once(new(max.X, rect.Min.Y), new(rect.Max.X, min.Y), new(inner.Z, outer.Y), new(outer.Z, inner.Y));
        Once(new(rect.Min.X, max.Y), new(min.X, rect.Max.Y), new(outer.X, inner.W), new(inner.X, outer.W));
        Once(max, rect.Max, new(inner.Z, inner.W), new(outer.Z, outer.W));

        // along a border's length it is repeated, across it there is one piece
        void Repeat(Vector2 from, Vector2 to, Vector2 uvFrom, Vector2 uvTo)
        {
            // A start outside the middle, from min to max, marks the direction across a border,
            // where the step is the full thickness. Elsewhere it is the tile size.
            var step = new Vector2(
                from.X < min.X || from.X >= max.X ? to.X - from.X : tile.X,
                from.Y < min.Y || from.Y >= max.Y ? to.Y - from.Y : tile.Y);
            if (step.X <= 0 || step.Y <= 0) return;
            // The tolerance keeps rounding errors in the summed steps from adding a sliver at the
            // end.
            for (var y = from.Y; y < to.Y - 1e-3f; y += step.Y)
                for (var x = from.X; x < to.X - 1e-3f; x += step.X)
                {
                    var end = Vector2.Min(new Vector2(x, y) + step, to);
                    // The last tile is cut at the edge, and its texture with it: tiles of 48 over
                    // a length of 120 give 48, 48 and 24, the last with a share of 0.5.
                    var share = (end - new Vector2(x, y)) / step;
                    mesh.AddQuad(new Vector2(x, y), end, tint, uvFrom, uvFrom + (uvTo - uvFrom) * share);
                }
        }

        void Once(Vector2 from, Vector2 to, Vector2 uvFrom, Vector2 uvTo)
        {
            if (from.X < to.X && from.Y < to.Y) mesh.AddQuad(from, to, tint, uvFrom, uvTo);
        }
    }

    /// <param name="uv">Left, bottom, right, top.</param>
    public static void AddFilled(MeshBuilder mesh, Rect rect, Vector4 uv, Color32 tint, FillMethod method, int origin, float amount, bool clockwise)
    {
        if (amount <= 0) return;
        var (uvMin, uvMax) = (new Vector2(uv.X, uv.Y), new Vector2(uv.Z, uv.W));
        if (amount >= 1)
        {
            mesh.AddQuad(rect.Min, rect.Max, tint, uvMin, uvMax);
            return;
        }

        if (method is FillMethod.Horizontal or FillMethod.Vertical)
        {
            // Works in shares of the rectangle. With an amount of 0.25, origin 0 covers 0 to 0.25
            // and any other origin 0.75 to 1.
            var axis = method == FillMethod.Horizontal ? 0 : 1;
            var (from, to) = (Vector2.Zero, Vector2.One);
            if (origin == 0) to[axis] = amount;
            else from[axis] = 1 - amount;
            mesh.AddQuad(rect.Min + rect.Size * from, rect.Min + rect.Size * to, tint, uvMin + (uvMax - uvMin) * from, uvMin + (uvMax - uvMin) * to);
            return;
        }

        AddSector(mesh, rect, uvMin, uvMax, tint, method, origin, amount, clockwise);
    }

    /// <summary>A fan about the centre, over a square that is then stretched: half the amount is half the picture, whatever its shape.</summary>
    static void AddSector(MeshBuilder mesh, Rect rect, Vector2 uvMin, Vector2 uvMax, Color32 tint, FillMethod method, int origin, float amount, bool clockwise)
    {
        // Angles are in degrees, counterclockwise from the right. The range from firstAngle to
        // firstAngle + wholeAngle covers the square as seen from the centre: a half circle with
        // origin 0 sits at the middle of the bottom edge and runs from 0 to 180.
        var (center, firstAngle, wholeAngle) = method switch
        {
            FillMethod.Radial360 => (new Vector2(0.5f, 0.5f), -90f + 90 * origin, 360f),
            FillMethod.Radial180 => (origin switch { 0 => new Vector2(0.5f, 0), 1 => new(1, 0.5f), 2 => new(0.5f, 1), _ => new(0, 0.5f) }, 90f * origin, 180f),
            _ => (origin switch { 0 => new Vector2(0, 0), 1 => new(0, 1), 2 => new(1, 1), _ => new(1, 0) }, -90f * origin, 90f),
        };
        var sweep = wholeAngle * amount;
        // Clockwise filling starts at the other end of the range and turns back. For a full circle
        // both ends are the same direction, so the start stays.
        if (clockwise) firstAngle += method == FillMethod.Radial360 ? 0 : wholeAngle;
        var hub = mesh.VertexCount;
        Add(center);
        Add(Edge(firstAngle));
        // Corners passed on the way need their own vertices, or the fan would cut them off. A full
        // circle at amount 0.5 sweeps 180 degrees and adds corners at 45 and 135, which makes
        // three triangles. The strict comparison avoids doubling a corner that is also the end.
        for (var turned = NextCorner(0); turned < sweep; turned = NextCorner(turned)) Add(Edge(At(turned)));
        Add(Edge(At(sweep)));
        for (var i = hub + 1; i < mesh.VertexCount - 1; i++) mesh.AddTriangle(hub, i, i + 1);

        float At(float turned) => clockwise ? firstAngle - turned : firstAngle + turned;

        // in the square all corners lie at odd multiples of 45 degrees from where a filling may begin
        static float NextCorner(float turned) => MathF.Floor((turned + 45.01f) / 90) * 90 + 45;

        Vector2 Edge(float angle)
        {
            var (y, x) = MathF.SinCos(angle * Mathx.DegToRad);
            // Dividing by the larger part projects the direction onto a square's outline; reach
            // then scales it to the distance between centre and edges. From (0.5, 0), 45 degrees
            // becomes (1, 1) * (0.5, 1) and lands on the corner (1, 1).
            var way = new Vector2(x, y) / Math.Max(MathF.Abs(x), MathF.Abs(y));
            var reach = new Vector2(center.X == 0.5f ? 0.5f : 1, center.Y == 0.5f ? 0.5f : 1);
            // Clamping removes small rounding errors that would reach outside the rectangle and
            // the sprite's part of the texture.
            return Vector2.Clamp(center + way * reach, Vector2.Zero, Vector2.One);
        }

        void Add(Vector2 share) => mesh.AddVertex(new Vector3(rect.Min + rect.Size * share, 0), tint, uvMin + (uvMax - uvMin) * share);
    }
}
