namespace Zarn;

/// <summary>An arrow to a missile that threatens the player, even if it is in view.</summary>
public class MissileArrow : Arrow
{
    public void SetMissileArrow(UnitManager player, Transform missile)
    {
        ArrowType = ArrowType.MissileArrow;
        Src = player.ViewRoot();
        Target = missile;
        if (Locate()) SetArrowParentRotate(noLerp: true); // there is no time to swing round from the last missile's direction
    }
}
