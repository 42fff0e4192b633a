namespace WorldMap;

/// <summary>A piece of land with its outline.</summary>
public class Region
{
    [Stored] public Vector3[] Points = [];

    /// <summary>The centre of <see cref="Rect2D"/>.</summary>
    [Stored] public Vector2 Center;

    [Stored] public Rect Rect2D;

    /// <summary>Index among the regions of the owner.</summary>
    [Stored] public int RegionIndex;

    public IAdminEntity? Entity;

    public List<Region> Neighbours = [];

    public Region()
    {
    }

    public Region(IAdminEntity entity, int regionIndex) => (Entity, RegionIndex) = (entity, regionIndex);

    /// <summary>Copies the region without its neighbours.</summary>
    public Region Clone() => new() { Entity = Entity, RegionIndex = RegionIndex, Center = Center, Rect2D = Rect2D, Points = [.. Points] };

    public bool Contains(Vector2 p)
    {
        if (!Rect2D.Contains(p)) return false;
        var inside = false;
        for (var (i, j) = (0, Points.Length - 1); i < Points.Length; j = i++)
        {
            var (a, b) = (Points[i], Points[j]);
            if (p.Y >= a.Y != p.Y >= b.Y && p.X < a.X + (p.Y - a.Y) * (b.X - a.X) / (b.Y - a.Y)) inside = !inside;
        }

        return inside;
    }

    [PublicApi]
    public void UpdatePointsAndRect(Vector3[] newPoints)
    {
        Points = newPoints;
        var (min, max) = (new Vector2(10), new Vector2(-10)); // a region far from the origin gets too large a rectangle, as in the stored maps
        foreach (var point in newPoints)
        {
            var place = new Vector2(point.X, point.Y);
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }

        Rect2D = new Rect(min, Vector2.Abs(max - min));
        Center = (min + max) / 2;
    }
}
