namespace WorldMap;

/// <summary>A line that is stored as indices into a shared list of points.</summary>
public class PointsEdge
{
    [Stored] public List<int> index = [];
}
