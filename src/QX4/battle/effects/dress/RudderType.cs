namespace Zarn;

/// <summary>The parts of a plane that steer or brake.</summary>
public enum RudderType
{
    Spoiler = 0,
    VerticalTrail = 1,
    HorizontalTrail = 2,
    Wing = 3,
    FrontHorizontalTrail = 4,
    None = 5,
}
