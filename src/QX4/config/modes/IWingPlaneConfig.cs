namespace Zarn;

/// <summary>A mode's table with the start positions of wingmen.</summary>
public interface IWingPlaneConfig
{
    /// <param name="index">The wingman's number.</param>
    Coord? GetWingPlaneCoord(int index);
}
