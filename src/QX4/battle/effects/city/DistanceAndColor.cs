namespace Zarn;

/// <summary>Where a band of distances ends.</summary>
public class DistanceAndColor
{
    [Stored] public float distance; // metres
    [Stored] public Color color = Color.White; // of the band in an editor's view
}
