namespace Zarn;

/// <summary>Where a badge sits: seen from which side, and how far from the plane's middle.</summary>
public class BadgeSlotParamData
{
    [Stored] public float distance;
    [Stored] public Vector3 euler;
}
