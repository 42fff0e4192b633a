namespace Zarn;

/// <summary>The end of a distance band.</summary>
public class DistanceAndColor
{
    [Stored] public float distance; // metres
    [Stored] public Color color = Color.White; // of the band in an editor's view
}
