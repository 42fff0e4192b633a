namespace Zarn;

/// <summary>Settings for the offer wall, which pays in game currency.</summary>
public class TapjoyParam
{
    [Stored] string _androidKey = "";
    [Stored] float _androidMultiplier = 1;
    [Stored] string _iOSKey = "";
    [Stored] float _iOSMultiplier = 1;
    [Stored] public string PlacementId = "PointWall";

    public string SdkKey => Host.System switch
    {
        HostSystem.Android => _androidKey,
        HostSystem.IOS => _iOSKey,
        _ => "",
    };

    /// <summary>Conversion factor from an offer's payment to game currency.</summary>
    public float Multiplier => Host.System switch
    {
        HostSystem.Android => _androidMultiplier,
        HostSystem.IOS => _iOSMultiplier,
        _ => 1,
    };
}
