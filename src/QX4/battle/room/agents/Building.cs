using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>A unit that neither moves nor fires, so it has no state stream.</summary>
public class Building : Unit
{
    float lastHP;

    protected override UnitBridge CreateBridge() => new(this, CreateMountedKeeper());

    /// <summary>Makes the AI pilots of the building's side attack whoever damages it.</summary>
    protected override void OnMerged()
    {
        if (HP < lastHP) Messenger<int, int>.Broadcast(MessengerName.MSG_ApplyDamage, HashCode, UnitData.GetInt(CloudMsgKey.AttackerHashCode), MessengerMode.DontRequireListener);
        lastHP = HP;
    }
}
