namespace OrrinEngine;

/// <summary>A soft round change of a landscape's outline: an islet raises land from the sea, a bay takes it away.</summary>
public sealed class Mound
{
    /// <summary>Metres east and north of the origin.</summary>
    [Stored] public Vector2 At;

    [Stored] public float Radius = 1000;

    /// <summary>How much land it raises or takes away: 0.1 barely shows, 1 is the middle of the main island.</summary>
    [Stored] public float Strength = 0.3f;
}
