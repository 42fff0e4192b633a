namespace Zarn;

/// <summary>A cannon bullet in flight.</summary>
public class BulletMove : SceneBehaviour
{
    public UnitManager? AttackerUnitManager { get; private set; }

    public CannonProperty CannonProperty { get; private set; }

    public int FireId { get; private set; }

    /// <summary>Fired on this client, which reports its hits.</summary>
    public bool IsLocal { get; private set; }

    public void InitBullet(UnitManager attacker, CannonProperty cannonProperty, int fireId, bool isLocal) =>
        (AttackerUnitManager, CannonProperty, FireId, IsLocal) = (attacker, cannonProperty, fireId, isLocal);
}
