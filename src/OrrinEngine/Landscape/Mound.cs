namespace OrrinEngine;

/// <summary>A smooth, round change of the coast: an islet adds land to the sea, a bay removes it.</summary>
public sealed class Mound
{
    /// <summary>Position in metres east and north of the origin.</summary>
    [Stored] public Vector2 At;

    [Stored] public float Radius = 1000;

    /// <summary>Amount of land added or removed: 0.1 is barely visible, 1 equals the centre of the main island.</summary>
    [Stored] public float Strength = 0.3f;
}
