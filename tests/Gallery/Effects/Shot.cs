namespace Gallery.Effects;

/// <summary>Where the camera is when a scene's picture is taken, so that planes can be placed by their spot in that picture.</summary>
/// <param name="Heading">Degrees to the right of north.</param>
/// <param name="Pitch">Degrees down.</param>
public readonly record struct Shot(Vector3 Eye, float Heading, float Pitch, float FieldOfView = 60)
{
    const float Aspect = 16 / 9f;

    /// <summary>The point that far ahead; x and y run from -1 at the picture's left and lower edge to 1.</summary>
    public Vector3 At(float x, float y, float distance)
    {
        var reach = MathF.Tan(FieldOfView / 2 * Mathx.DegToRad);
        return Eye + Vector3.Transform(new Vector3(x * reach * Aspect, y * reach, 1) * distance, Mathx.Euler(Pitch, Heading, 0));
    }
}
