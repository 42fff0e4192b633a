namespace Zarn;

/// <summary>The mount points of a territory.</summary>
public class RegionData(int regionId)
{
    public int regionId = regionId;
    public List<MPData> mountPoint = [];

    public RegionData Add(MPData data)
    {
        mountPoint.Add(data);
        return this;
    }

    public MPData? GetCityMP() => mountPoint.Find(point => point.mpTyp == MountPointType.REGION_MP);

    [PublicApi]
    public MPData? GetAirborneMP() => mountPoint.Find(point => point.mpTyp == MountPointType.AIRBORNE);

    public MPData? GetAttackSignMP(int neighborRegion) => mountPoint.Find(point => point.IsAttackSpot(neighborRegion));
}
