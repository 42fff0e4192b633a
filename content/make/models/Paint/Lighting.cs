namespace ModelMaker.Paint;

/// <summary>The light of a place, as linear light.</summary>
/// <param name="ToSun">Length 1.</param>
/// <param name="Above">What falls from everywhere on an open place that faces up.</param>
/// <param name="Below">The same for one that faces down.</param>
public sealed record Lighting(Vector3 ToSun, Vector3 Sun, Vector3 Above, Vector3 Below)
{
    public List<Lamp> Lamps { get; } = [];
}
