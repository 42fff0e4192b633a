using Zarn.QX4;

namespace Zarn;

/// <summary>Base of turrets with a special weapon, whose attributes come in a table.</summary>
public abstract class BeamBatteryAction : BatteryActionBase
{
    /// <summary>The share of a reload for which the turret is shown empty.</summary>
    const float EmptyShare = 0.6f;

    /// <summary>The message that is sent with each shot. It is reused to avoid allocations.</summary>
    readonly Dictionary<byte, object?> laserFireData = new(5);

    float minReloadTime;
    float maxReloadTime;

    /// <summary>The attributes by <see cref="ParameterType"/> number.</summary>
    public Dictionary<int, float> AttrDic { get; private set; } = [];

    /// <summary>Seconds until the next shot, chosen at random after each shot.</summary>
    protected float CurReloadTime { get; private set; }

    public override Vector3 GetMissileFirePosition(int weaponId, bool isLeft) => VirtualBarrel.muzzleTrans.Position;

    public override Quaternion GetMissileFireRotation(int weaponId, bool isLeft) => VirtualBarrel.muzzleTrans.Rotation;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        AttrDic = unitData.Get<Dictionary<int, float>>(CloudMsgKey.UnitAttr) ?? throw new FormatException("A turret without attributes.");
        (minReloadTime, maxReloadTime) = (0.75f * Attribute(ParameterType.ReloadTime), 1.25f * Attribute(ParameterType.ReloadTime));
        DrawReloadTime();
    }

    /// <summary>An attribute of the weapon; 0 if it is missing.</summary>
    protected float Attribute(ParameterType type) => AttrDic.GetValueOrDefault((int)type);

    /// <summary>The data that other clients need to repeat a shot.</summary>
    protected Dictionary<byte, object?> DescribeShot(int fireId, UnitManager target)
    {
        laserFireData.Put(CloudMsgKey.HashCode, UnitManager.HashCode);
        laserFireData.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        laserFireData.Put(CloudMsgKey.FireId, fireId);
        laserFireData.Put(CloudMsgKey.TargetHashCode, target.HashCode);
        return laserFireData;
    }

    protected void Reload()
    {
        BatteryHierarchyKeeper!.ReloadModel(EmptyShare * CurReloadTime);
        DrawReloadTime();
    }

    void DrawReloadTime() => CurReloadTime = Rng.Range(minReloadTime, maxReloadTime);
}
