namespace Zarn;

/// <summary>Where a camp's flag belongs.</summary>
public class BattleFlagBase
{
    public Camp camp;
    public Vector3 position;
}
