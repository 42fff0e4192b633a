namespace Zarn.QX4;

/// <summary>The air raids on cities that the player follows.</summary>
public class GWAirRaidGroupMgr : MonoSingleton<GWAirRaidGroupMgr>
{
    /// <summary>The followed raids by id.</summary>
    public Dictionary<string, GWAirRaidGroup> Groups { get; set; } = [];

    /// <summary>Not built yet: the commands and pushes.</summary>
    protected override void Construct() { }

    protected override void Release() { }
}
