namespace OrrinEngine;

/// <summary>Moves an object at constant speed along a smooth curve through all points, starting at its present position.</summary>
public sealed class PathTween : Tween
{
    const int PiecesBetweenKnots = 32; // enough for the eye to see an even speed

    readonly Transform mover;
    readonly Vector3[] points;
    readonly bool facesAhead;
    readonly List<Vector3> knots = []; // with one beyond each end
    readonly List<float> distances = []; // from the start to the end of each piece

    internal PathTween(Transform mover, ReadOnlySpan<Vector3> points, float duration, bool facesAhead) : base(duration, mover)
    {
        this.mover = mover;
        this.points = points.ToArray();
        this.facesAhead = facesAhead;
    }

    private protected override void Begin()
    {
        knots.Add(mover.Position);
        foreach (var point in points)
            if (!Mathx.Same(point, knots[^1]))
                knots.Add(point);

        if (knots.Count < 2) return;
        knots.Insert(0, knots[0] * 2 - knots[1]);
        knots.Add(knots[^1] * 2 - knots[^2]);

        var (last, length) = (knots[1], 0f);
        for (var piece = 1; piece <= (knots.Count - 3) * PiecesBetweenKnots; piece++)
        {
            var (next, _) = At(piece / (float)PiecesBetweenKnots);
            length += Vector3.Distance(last, next);
            distances.Add(length);
            last = next;
        }
    }

    private protected override void Show(float progress)
    {
        if (distances.Count == 0) return;
        var distance = distances[^1] * progress;
        var piece = distances.BinarySearch(distance);
        if (piece < 0) piece = Math.Min(~piece, distances.Count - 1);
        var before = piece == 0 ? 0 : distances[piece - 1];
        var (position, ahead) = At((piece + Mathx.InverseLerp(before, distances[piece], distance)) / PiecesBetweenKnots);

        mover.Position = position;
        if (facesAhead && Mathx.Normalize(ahead) != Vector3.Zero) mover.Rotation = Mathx.LookRotation(ahead);
    }

    /// <summary>Place and direction of a Catmull-Rom spline, at 0 for the first knot, 1 for the second and so on.</summary>
    (Vector3 Position, Vector3 Ahead) At(float knot)
    {
        var first = Math.Min((int)knot, knots.Count - 4);
        var t = knot - first;
        var a = knots[first];
        var b = knots[first + 1];
        var c = knots[first + 2];
        var d = knots[first + 3];
        var linear = c - a;
        var square = 2 * a - 5 * b + 4 * c - d;
        var cube = 3 * b - a - 3 * c + d;
        return (b + 0.5f * t * (linear + t * (square + t * cube)), 0.5f * (linear + t * (2 * square + t * 3 * cube)));
    }
}
