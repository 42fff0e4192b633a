namespace Zarn;

/// <summary>The largest angles of one plane's control surfaces, in degrees.</summary>
public class RudderAngle
{
    /// <summary>Air brakes: "Angle", and "Angle_Up" and "Angle_Down" where those on the back and on the belly differ.</summary>
    [Stored] public StringVector3Dictionary Spoiler = [];

    /// <summary>Tailplane: "Tail" for pitch, "Wing" for roll.</summary>
    [Stored] public StringFloatDictionary HorizontalTrail = [];

    /// <summary>Canards, in the same way.</summary>
    [Stored] public StringFloatDictionary FrontHorizontalTrail = [];

    /// <summary>Flaps of the wing, in the same way.</summary>
    [Stored] public StringFloatDictionary Wing = [];

    /// <summary>Rudders.</summary>
    [Stored] public float VerticalTrail;
}
