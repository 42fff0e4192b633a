namespace Zarn;

/// <summary>Tracks a plane over the parts of a runway. Planes that touch the ground beside it crash.</summary>
public class AirportRunwayCollider : MonoSingleton<AirportRunwayCollider>
{
    const float SecondsBetweenParts = 0.2f;

    FighterOnTrigger? fot;
    int enterCnt; // parts that the plane is over
    float interTime; // of the last change
    bool firstEnter;

    public bool IsInAirport => enterCnt > 0;

    TakeOffAndLandController? Ground => fot.Exists() ? fot.TolCtrl : null;

    public void OnPlaneEnter(FighterOnTrigger plane)
    {
        if (!firstEnter)
        {
            fot = fot.OrNull() ?? plane;
            if (Ground.OrNull() is { } ground)
            {
                ground.CanWork = ground.EnterLandWay = true;
                ground.LandingOpen = ground.AllowAutoLand;
            }

            firstEnter = true;
        }

        enterCnt++;
        interTime = Time.Now;
    }

    public void OnPlaneExit()
    {
        enterCnt = Math.Max(0, enterCnt - 1);
        if (enterCnt < 1 && Ground.OrNull() is { } ground) ground.EnterLandWay = ground.LandingOpen = false;
        interTime = Time.Now;
        firstEnter = enterCnt > 0;
    }

    protected override void Construct() { }

    protected override void Release() { }

    protected override void OnEnabled() => Messenger<UnitManager>.AddListener("UnitDestroy", OnUnitDestroy);

    protected override void OnDisabled() => Messenger<UnitManager>.RemoveListener("UnitDestroy", OnUnitDestroy);

    protected override void OnLateUpdate()
    {
        if (enterCnt < 1 && Time.Now - interTime > SecondsBetweenParts && Ground.OrNull() is { IsLandedOnTerrain: true }) fot!.ApplyDamage(null);
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (!unit.IsCurrentPlayer) return;
        (enterCnt, firstEnter) = (0, false);
        Ground.OrNull()?.DropControl();
        fot = null;
    }
}
