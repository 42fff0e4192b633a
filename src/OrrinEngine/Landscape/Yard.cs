namespace OrrinEngine;

/// <summary>A round, level area for buildings of the scene.</summary>
public sealed class Yard
{
    /// <summary>Centre in metres east and north of the origin.</summary>
    [Stored] public Vector2 At;

    [Stored] public float Radius = 260;

    /// <summary>Height above the sea in metres.</summary>
    [Stored] public float Height;
}
