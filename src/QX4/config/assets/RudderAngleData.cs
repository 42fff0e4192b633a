namespace Zarn;

/// <summary>How far the control surfaces of each plane move.</summary>
public class RudderAngleData : DataAsset
{
    /// <summary>Air brakes open while a player slows down.</summary>
    [Stored] public bool EnableSpeedDownEffect = true;

    /// <summary>By the name of the plane's model.</summary>
    [Stored] public StringRudderAngleDictionary RudderAngles = [];
}
