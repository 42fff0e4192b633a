namespace Zarn;

/// <summary>The control surfaces of a plane.</summary>
public enum RudderType
{
    Spoiler = 0,
    VerticalTrail = 1,
    HorizontalTrail = 2,
    Wing = 3,
    FrontHorizontalTrail = 4,
    None = 5,
}
