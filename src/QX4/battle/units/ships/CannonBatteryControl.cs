namespace Zarn;

/// <summary>Marks an object of a ship on which the scripts build a cannon battery.</summary>
public class CannonBatteryControl : SceneBehaviour
{
    protected override void OnStart() => WorldObject.Layer = LayerMgr.Layer_FightUnit;
}
