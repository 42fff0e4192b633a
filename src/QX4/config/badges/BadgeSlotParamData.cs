namespace Zarn;

/// <summary>Position of a badge: the side from which it is seen, and its distance from the plane's centre.</summary>
public class BadgeSlotParamData
{
    [Stored] public float distance;
    [Stored] public Vector3 euler;
}
