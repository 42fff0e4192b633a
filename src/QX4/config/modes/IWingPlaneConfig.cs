namespace Zarn;

/// <summary>A mode's table that tells where wingmen start.</summary>
public interface IWingPlaneConfig
{
    /// <param name="index">Of the wingman.</param>
    Coord? GetWingPlaneCoord(int index);
}
