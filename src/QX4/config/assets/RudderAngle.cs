namespace Zarn;

/// <summary>The largest deflections of a plane's control surfaces, in degrees.</summary>
public class RudderAngle
{
    /// <summary>Air brakes: "Angle", or "Angle_Up" and "Angle_Down" if the upper and lower ones differ.</summary>
    [Stored] public StringVector3Dictionary Spoiler = [];

    /// <summary>Tailplane: "Tail" for the deflection by pitch, "Wing" for that by roll.</summary>
    [Stored] public StringFloatDictionary HorizontalTrail = [];

    /// <summary>Canards, with the same keys as the tailplane.</summary>
    [Stored] public StringFloatDictionary FrontHorizontalTrail = [];

    /// <summary>Flaps of the wing, with the same keys as the tailplane.</summary>
    [Stored] public StringFloatDictionary Wing = [];

    /// <summary>Deflection of the rudders.</summary>
    [Stored] public float VerticalTrail;
}
