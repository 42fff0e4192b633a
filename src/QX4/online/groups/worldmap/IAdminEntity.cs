namespace WorldMap;

/// <summary>Whatever owns regions of the map.</summary>
public interface IAdminEntity
{
    string Name { get; set; }

    List<Region> Regions { get; set; }

    Vector2 Center { get; set; }

    /// <summary>The region that stands for all of it.</summary>
    int MainRegionIndex { get; set; }
}
