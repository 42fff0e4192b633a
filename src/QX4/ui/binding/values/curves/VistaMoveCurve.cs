/*
 * Lets the base move the object through its local position, blending between the two ends and
 * returning to the position read in FindWidgets for Normal.
 */
namespace ZarnGUI;

/// <summary>Animates its object between two local positions.</summary>
public class VistaMoveCurve : CurveBinding<Vector3>
{
    [Stored] public Vector3 ActivePos;
    [Stored] public Vector3 DeActivePos;

    protected override Vector3 Value { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }

    protected override (Vector3, Vector3) Ends => (ActivePos, DeActivePos);

    /// <summary>
    /// Active (1) only jumps to the inactive end and returns true; no animation starts here.
    /// </summary>
    public bool SetPos(int Status) => Jump(Status);

    public Vector3 GetPos(bool active) => End(active);

    protected override Vector3 Blend(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);
}
