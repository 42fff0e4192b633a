namespace Zarn;

/// <summary>An arrow to a missile that threatens the player, even if it is in view.</summary>
public class MissileArrow : Arrow
{
    public void SetMissileArrow(UnitManager player, Transform missile)
    {
        (ArrowType, Src, Target) = (ArrowType.MissileArrow, player.ViewRoot(), missile);
        if (Locate()) SetArrowParentRotate(noLerp: true); // there is no time to swing round from the last missile's direction
    }
}
