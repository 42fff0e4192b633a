namespace Zarn;

/// <summary>A missile in flight.</summary>
public class MissileTrace : SceneBehaviour
{
    public UnitManager? AttackerUnitManager { get; private set; }

    public MissileProperty MissileProperty { get; private set; }

    public int FireId { get; private set; }

    /// <summary>Whom it follows; none once it has lost him.</summary>
    public UnitManager? TargetUnitManager { get; set; }

    /// <summary>Fired on this client, which reports its hits.</summary>
    public bool IsLocal { get; private set; }

    /// <param name="startSpeed">Metres a second.</param>
    /// <param name="rotateSpeed">Degrees a second.</param>
    /// <param name="offset">How far it drops off the pylon.</param>
    public void SetUp(int fireId, UnitManager attackerUnitManager, MissileProperty missileProperty, float startSpeed, Vector3 rotateSpeed,
        UnitManager? targetUnitManager, bool isLocal, Vector3 offset)
    {
        (FireId, AttackerUnitManager, MissileProperty) = (fireId, attackerUnitManager, missileProperty);
        (TargetUnitManager, IsLocal) = (targetUnitManager, isLocal);
        BattleContext.AddMissile(this);
    }

    public void RoundReset()
    {
        BattleContext.RemoveMissile(this);
        GenericPoolManager<MissileTrace>.DestroyPooled(this);
    }
}
