/*
 * Turns Course into a strip of 60 short quads inside the element's rectangle, with thin lines
 * along its bottom and top for 0 and 1. BuildMesh samples the function through At and hands each
 * pair of neighbouring points to Line, which adds the vertices and triangles.
 */
namespace Gallery.Motion;

/// <summary>Draws a function of 0 to 1 as a line, in a frame that marks 0 and 1.</summary>
sealed class CurveGraph : Graphic
{
    const int Steps = 60;
    const float Thickness = 2.5f;

    public Func<float, float> Course { get; set; } = static x => x;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var rect = RectTransform.Rect;
        var frame = new Color(1, 1, 1, 0.15f);
        Line(rect.Min, new Vector2(rect.Max.X, rect.Min.Y), 1, frame);
        Line(new Vector2(rect.Min.X, rect.Max.Y), rect.Max, 1, frame);

        var last = At(0);
        for (var i = 1; i <= Steps; i++)
        {
            var next = At(i / (float)Steps);
            Line(last, next, Thickness, Color);
            last = next;
        }

        // Maps x and the function's value from 0..1 to the rectangle. Values are not clamped, so a
        // function that overshoots, say to 1.1, is drawn a tenth of the height above the upper
        // line.
        Vector2 At(float x) => rect.Min + rect.Size * new Vector2(x, Course(x));

        void Line(Vector2 a, Vector2 b, float thickness, Color color)
        {
            // The points must differ, as a zero vector has no direction to normalize. Curve
            // samples always do, because x grows by 1/60.
            var way = Vector2.Normalize(b - a);
            var side = new Vector2(-way.Y, way.X) * (thickness / 2);
            var first = mesh.VertexCount;
            foreach (var corner in (ReadOnlySpan<Vector2>)[a - side, a + side, b + side, b - side])
                mesh.AddVertex(new Vector3(corner, 0), color, Vector2.Zero);
            mesh.AddTriangle(first, first + 1, first + 2);
            mesh.AddTriangle(first + 2, first + 3, first);
        }
    }
}
