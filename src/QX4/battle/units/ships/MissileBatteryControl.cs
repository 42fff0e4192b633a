namespace Zarn;

/// <summary>Marks an object of a ship on which the scripts build a missile battery.</summary>
public class MissileBatteryControl : SceneBehaviour
{
    protected override void OnStart() => WorldObject.Layer = LayerMgr.Layer_FightUnit;
}
