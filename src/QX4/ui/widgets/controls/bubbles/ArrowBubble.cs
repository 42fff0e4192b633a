/// <summary>A bubble with an arrow that points at its caller.</summary>
public class ArrowBubble : AbstractBubble
{
    /// <summary>The arrow. Without rotation it points up.</summary>
    [Stored] public RectTransform Arrow;

    public override void PlaceArrowAndBody()
    {
        base.PlaceArrowAndBody();
        Arrow.AnchoredPosition = Outward * ArrowLength * 0.7f;
        Arrow.LocalEuler = new Vector3(0, 0, Mathx.SignedAngle(Vector2.UnitY, -Outward));
    }
}
