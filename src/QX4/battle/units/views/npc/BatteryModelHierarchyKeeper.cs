namespace Zarn;

/// <summary>Makes the turret of a battery's model follow the virtual barrel.</summary>
public abstract class BatteryModelHierarchyKeeper : SceneBehaviour
{
    // They turn the turret's yaw part and its pitch part.
    [Stored] public FollowRotation? horizFollow;
    [Stored] public FollowRotation? vertFollow;

    public virtual void SetUp(VirtualBarrel? barrel)
    {
        if (!barrel.Exists()) return;
        if (horizFollow.Exists()) horizFollow.target = barrel.barrelTrans;
        if (vertFollow.Exists()) vertFollow.target = barrel.barrelTrans;
    }
}
