namespace Zarn;

/// <summary>Marks a place on a ship where the scripts create a missile battery.</summary>
public class MissileBatteryControl : SceneBehaviour
{
    protected override void OnStart() => WorldObject.Layer = LayerMgr.Layer_FightUnit;
}
