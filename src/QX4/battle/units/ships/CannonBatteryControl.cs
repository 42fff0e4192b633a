namespace Zarn;

/// <summary>Marks a place on a ship where the scripts create a cannon battery.</summary>
public class CannonBatteryControl : SceneBehaviour
{
    protected override void OnStart() => WorldObject.Layer = LayerMgr.Layer_FightUnit;
}
