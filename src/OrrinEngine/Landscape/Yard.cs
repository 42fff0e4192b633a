namespace OrrinEngine;

/// <summary>A round, level place on which buildings of the scene stand.</summary>
public sealed class Yard
{
    /// <summary>Metres east and north of the origin.</summary>
    [Stored] public Vector2 At;

    [Stored] public float Radius = 260;

    /// <summary>Metres above the sea.</summary>
    [Stored] public float Height;
}
