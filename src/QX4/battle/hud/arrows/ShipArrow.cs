namespace Zarn;

/// <summary>An arrow to a warship outside the view, after the naval battle's enemies were created.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class ShipArrow : Arrow
{
    Warship? warship;

    public void SetUpRadarArrow(UnitManager? player, Warship warship) =>
        (ArrowType, Src, Target, this.warship) = (ArrowType.RadarArrow, player.OrNull()?.ViewModel(), warship.Transform, warship);

    protected override void OnLateUpdate()
    {
        FindPlayer();
        if (Radar.NeedDisplayArrows() && warship.Exists() && warship.IsAlive && BattleMiscProxy.IsNavalBattleCreatedEnemyNPC) UpdateArrow();
        else Park();
    }
}
