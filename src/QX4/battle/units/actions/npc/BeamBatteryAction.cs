using Zarn.QX4;

namespace Zarn;

/// <summary>A turret with a weapon of its own kind, whose values come as a table of attributes.</summary>
public abstract class BeamBatteryAction : BatteryActionBase
{
    /// <summary>The share of a reload for which the turret is shown empty.</summary>
    const float EmptyShare = 0.6f;

    /// <summary>Sent with each shot and filled anew for the next one.</summary>
    readonly Dictionary<byte, object?> _laserFireData = new(5);

    float _minReloadTime;
    float _maxReloadTime;

    /// <summary>By the numbers of <see cref="ParameterType"/>.</summary>
    public Dictionary<int, float> AttrDic { get; private set; } = [];

    /// <summary>Seconds, drawn anew for each shot.</summary>
    protected float CurReloadTime { get; private set; }

    public override Vector3 GetMissileFirePosition(int weaponId, bool isLeft) => VirtualBarrel.muzzleTrans.Position;

    public override Quaternion GetMissileFireRotation(int weaponId, bool isLeft) => VirtualBarrel.muzzleTrans.Rotation;

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        AttrDic = unitData.Get<Dictionary<int, float>>(CloudMsgKey.UnitAttr) ?? throw new FormatException("A turret without attributes.");
        (_minReloadTime, _maxReloadTime) = (0.75f * Attribute(ParameterType.ReloadTime), 1.25f * Attribute(ParameterType.ReloadTime));
        DrawReloadTime();
    }

    /// <summary>0 when it is missing.</summary>
    protected float Attribute(ParameterType type) => AttrDic.GetValueOrDefault((int)type);

    /// <summary>What other clients need to replay a shot.</summary>
    protected Dictionary<byte, object?> DescribeShot(int fireId, UnitManager target)
    {
        _laserFireData.Put(CloudMsgKey.HashCode, UnitManager.HashCode);
        _laserFireData.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        _laserFireData.Put(CloudMsgKey.FireId, fireId);
        _laserFireData.Put(CloudMsgKey.TargetHashCode, target.HashCode);
        return _laserFireData;
    }

    protected void Reload()
    {
        BatteryHierarchyKeeper!.ReloadModel(EmptyShare * CurReloadTime);
        DrawReloadTime();
    }

    void DrawReloadTime() => CurReloadTime = Rng.Range(_minReloadTime, _maxReloadTime);
}
