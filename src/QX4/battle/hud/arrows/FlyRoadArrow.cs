namespace Zarn;

/// <summary>An arrow to the next waypoint.</summary>
public class FlyRoadArrow : Arrow
{
    const float NearDistance = 100; // metres at which the player needs no arrow

    [Stored] public Image? img;

    public void Init() => ArrowType = ArrowType.RadarArrow;

    /// <param name="point">The ring to point at. Null hides the arrow.</param>
    public void CheckTarget(FlyRoadPoint? point)
    {
        Target = point.Exists() ? point.Transform : null;
        if (point.Exists() && point.TargetRect.Exists() && point.TargetRect._nameImg.Exists() && img.Exists()) img.Sprite = point.TargetRect._nameImg.Sprite;
    }

    public override bool UpdateArrow()
    {
        FindPlayer();
        return base.UpdateArrow();
    }

    protected override bool CanShow() => sqrDistance >= NearDistance * NearDistance;
}
