namespace Zarn;

/// <summary>On a battery's model: lets its turret follow the virtual barrel.</summary>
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
