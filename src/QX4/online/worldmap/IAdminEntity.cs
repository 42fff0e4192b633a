namespace WorldMap;

/// <summary>An owner of regions on the map.</summary>
public interface IAdminEntity
{
    string Name { get; set; }

    List<Region> Regions { get; set; }

    Vector2 Center { get; set; }

    /// <summary>Index of the main region.</summary>
    int MainRegionIndex { get; set; }
}
