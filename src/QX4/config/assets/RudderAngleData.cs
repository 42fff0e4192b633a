namespace Zarn;

/// <summary>Deflections of the control surfaces for each plane.</summary>
public class RudderAngleData : DataAsset
{
    /// <summary>Opens the air brakes while a player slows down.</summary>
    [Stored] public bool EnableSpeedDownEffect = true;

    /// <summary>Deflections by the name of the plane's model.</summary>
    [Stored] public StringRudderAngleDictionary RudderAngles = [];
}
