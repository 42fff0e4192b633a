namespace WorldMap;

/// <summary>A line by the places of its points in a shared list.</summary>
public class PointsEdge
{
    [Stored] public List<int> index = [];
}
