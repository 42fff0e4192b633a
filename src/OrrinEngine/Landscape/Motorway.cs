namespace OrrinEngine;

/// <summary>A wide road through a landscape, with two directions.</summary>
public sealed class Motorway
{
    /// <summary>Half of the road's width in metres.</summary>
    [Stored] public float HalfWidth = 20;

    /// <summary>Points along the road, in metres east and north of the origin.</summary>
    [Stored] public Vector2[] Points = [];

    /// <summary>Points along the centre line with their direction, at most the given distance apart.</summary>
    public IEnumerable<(Vector2 Place, Vector2 Way)> Walk(float step)
    {
        for (var i = 1; i < Points.Length; i++)
        {
            var way = Points[i] - Points[i - 1];
            var steps = (int)MathF.Ceiling(way.Length() / step);
            for (var j = i == 1 ? 0 : 1; j <= steps; j++) yield return (Points[i - 1] + way * ((float)j / steps), Vector2.Normalize(way));
        }
    }
}
