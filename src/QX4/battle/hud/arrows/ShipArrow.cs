namespace Zarn;

/// <summary>An arrow to a warship outside the view, after the naval battle's enemies were created.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class ShipArrow : Arrow
{
    Warship? warship;

    public void SetUpRadarArrow(UnitManager? player, Warship warship)
    {
        ArrowType = ArrowType.RadarArrow;
        Src = player.OrNull()?.ViewModel();
        Target = warship.Transform;
        this.warship = warship;
    }

    protected override void OnLateUpdate()
    {
        FindPlayer();
        if (Radar.NeedDisplayArrows() && warship.Exists() && warship.IsAlive && BattleMiscProxy.IsNavalBattleCreatedEnemyNPC) UpdateArrow();
        else Park();
    }
}
