namespace LandscapeMaker;

/// <summary>What covers a spot of ground.</summary>
struct Surface
{
    /// <summary>Share of the light it throws back.</summary>
    public Vector3 Color;

    /// <summary>1 below tree crowns.</summary>
    public float Canopy;

    /// <summary>1 on bare cliffs.</summary>
    public float Rock;

    /// <summary>Metres that it stands above the land: crowns, hedges, rocks. They catch light and throw small shadows.</summary>
    public float Relief;

    /// <summary>Lays something flat over it.</summary>
    public void Cover(Vector3 color, float share)
    {
        Color = Vector3.Lerp(Color, color, share);
        Canopy *= 1 - share;
        Rock *= 1 - share;
        Relief *= 1 - share;
    }
}
