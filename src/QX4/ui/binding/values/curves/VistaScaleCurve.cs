/*
 * Lets the base animate the object's local scale; as both ends default to one, nothing visibly
 * grows or shrinks between them until one is changed.
 */
namespace ZarnGUI;

/// <summary>Animates its object between two scales.</summary>
public class VistaScaleCurve : CurveBinding<Vector3>
{
    [Stored] public Vector3 ActiveScale = Vector3.One;
    [Stored] public Vector3 DeActiveScale = Vector3.One;

    protected override Vector3 Value { get => Transform.LocalScale; set => Transform.LocalScale = value; }

    protected override (Vector3, Vector3) Ends => (ActiveScale, DeActiveScale);

    public bool SetScale(int Status) => Jump(Status);

    /// <summary>
    /// Invert swaps the ends, so with it true yields DeActiveScale.
    /// </summary>
    public Vector3 GetScale(bool active) => End(active);

    protected override Vector3 Blend(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);
}
